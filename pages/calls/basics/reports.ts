/*
 * Problems of calls go out under one prefix and one kind, and a thrown value of whatever shape
 * becomes a line of text for them.
 */
import { readFailure } from "../../../bridge/records/ErrorReport";
import { sendErrorReport } from "../../foundation/errorReports";

export const reportCall = (problem: string) => sendErrorReport(`Call: ${problem}`, "call");

/** A failure in one line. */
export function errText(failure: unknown): string {
  // Empty parts are dropped before joining, so a failure without a name starts with no stray
  // colon.
  const { name, message } = readFailure(failure);
  return [name, message].filter(Boolean).join(": ");
}
