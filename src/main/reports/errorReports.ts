import { release } from "node:os";
import { app } from "electron";
import {
  ERROR_MESSAGE_MAX,
  ERROR_OS_MAX,
  ERROR_STACK_MAX,
  ERROR_WHERE_MAX,
  type ErrorReport,
} from "../../../bridge/records/ErrorReport";
import { scrubError } from "../../../bridge/scrubError";
import { isMac, isWindows } from "../basics/platform";
import { API_URL } from "../server/address";
import { bearer, send, VERSION_HEADER } from "../server/http";
import { getSessionToken } from "../session/token";

const PER_RUN_MAX = 10;
const REPEAT_AFTER_MS = 60_000;
const TIMEOUT_MS = 10_000;

/** The pages keep the user's choice, and tell it each time that one of them starts. */
let on = true;
const sent: { key: string; at: number }[] = [];

const osName = () => `${isWindows ? "Windows" : isMac ? "macOS" : "Linux"} ${release()}`;

export function setErrorReports(enabled: boolean): void {
  on = enabled;
}

/** Sends a report, scrubbed, unless it is one too many. It does not look at the user's switch. */
export function reportError({ message: raw, stack, where, os }: ErrorReport): void {
  if (!app.isPackaged && !process.env.NIMBRO_REPORT_ERRORS) return;
  if (sent.length >= PER_RUN_MAX) return;
  const message = scrubError(raw, ERROR_MESSAGE_MAX);
  if (!message.trim()) return;

  const key = `${where ?? ""}|${message}`;
  const now = performance.now();
  if (sent.some((each) => each.key === key && now - each.at < REPEAT_AFTER_MS)) return;
  sent.push({ key, at: now });

  const token = getSessionToken();
  // Past `request`: whatever the server says to a report, it neither ends nor pauses the session.
  void send(`${API_URL}/errors`, {
    method: "POST",
    headers: { ...VERSION_HEADER, ...(token ? bearer(token) : {}) },
    json: {
      message,
      stack: stack ? scrubError(stack, ERROR_STACK_MAX) : undefined,
      where: where?.slice(0, ERROR_WHERE_MAX),
      os: os?.slice(0, ERROR_OS_MAX) || osName(),
    },
    timeoutMs: TIMEOUT_MS,
  });
}

/** Reports a problem of the host, if the user allows it. */
export function reportProblem(message: string, where: string, stack?: string): void {
  if (on) reportError({ message, where, stack });
}
