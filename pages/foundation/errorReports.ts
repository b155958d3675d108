import { ERROR_MESSAGE_MAX, readFailure } from "../../bridge/records/ErrorReport";
import { scrubError } from "../../bridge/scrubError";
import { nimbro } from "./bridge";
import { readMark, writeMark } from "./storage";

const SWITCH = "nimbro.errorReports";

/** What browsers say in the ordinary course of things. */
const NOISE =
  /ResizeObserver loop|AbortError|The play\(\) request was interrupted|Script error\.?$/i;
const EXTENSION = /(?:chrome|moz|safari)-extension:\/\//;

export const errorReportsOn = () => readMark(SWITCH) !== "off";

export function setErrorReportsOn(on: boolean): void {
  writeMark(SWITCH, on ? "on" : "off");
  nimbro.setErrorReports(on);
}

/** Reports a failure. `where` is a word for the part of the page that it happened in. */
export function sendErrorReport(failure: unknown, where: string): void {
  if (!errorReportsOn()) return;
  const { name, message, stack } = readFailure(failure);
  if (!message || NOISE.test(message) || EXTENSION.test(stack)) return;
  const named = message.startsWith(name) ? message : `${name}: ${message}`;
  nimbro.reportError({
    message: scrubError(named, ERROR_MESSAGE_MAX),
    ...(stack && { stack }),
    where,
  });
}

/** Tells the host the user's choice, and reports what nothing in the page catches. */
export function startErrorReports(): void {
  nimbro.setErrorReports(errorReportsOn());
  window.addEventListener("error", ({ error, message }) => {
    sendErrorReport(error ?? message, "window");
  });
  window.addEventListener("unhandledrejection", ({ reason }) => sendErrorReport(reason, "promise"));
}
