/*
 * Checks what a page says about errors and passes it on to the reports module. A report needs a
 * string message, while its other known fields may be missing or of a wrong type.
 */
import { isRecord } from "../../../bridge/checks";
import type { errors } from "../../../bridge/groups/errors";
import { reportError, setErrorReports } from "../reports/errorReports";
import { textOf } from "../server/http";
import type { HostSide } from "./frame";

export const errorsHandlers: HostSide<typeof errors> = {
  reportError: (report) => {
    // Nothing is answered or thrown here, so a page cannot tell that its report was ignored.
    if (!isRecord(report) || typeof report.message !== "string") return;
    const { message, stack, where, os } = report;
    // Fields are named one by one, so that whatever else the page put in the report stays behind.
    reportError({ message, stack: textOf(stack), where: textOf(where), os: textOf(os) });
  },
  // Only an explicit `false` turns reports off; `undefined` or "no" counts as on.
  setErrorReports: (on) => setErrorReports(on !== false),
};
