import { sendErrorReport } from "../../foundation/errorReports";

/** Only a bug makes a bridge call throw. It is reported, and the person may try again. */
export function failedCall(failure: unknown) {
  console.error(failure);
  sendErrorReport(failure, "promise");
  return {
    ok: false,
    reason: "server_error",
    message: "Something went wrong. Try again.",
  } as const;
}
