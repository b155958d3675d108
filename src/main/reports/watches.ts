import { app, type WebContents } from "electron";
import { readFailure } from "../../../bridge/records/ErrorReport";
import { reportProblem } from "./errorReports";

const RELOAD_EVERY_MS = 60_000;

function reportUncaught(failure: unknown, where: string): void {
  console.error(`Uncaught in ${where}:`, failure);
  const { name, message, stack } = readFailure(failure);
  reportProblem(message || name, where, stack);
}

/** With these listeners the host goes on after an error that nothing caught. */
export function watchMainErrors(): void {
  // A console that has gone is no error to report: the report would be written to it, and fail again.
  for (const stream of [process.stdout, process.stderr]) stream.on("error", () => {});
  process.on("uncaughtException", (error) => reportUncaught(error, "main"));
  process.on("unhandledRejection", (reason) => reportUncaught(reason, "main (promise)"));
}

const justReloaded = new WeakSet<WebContents>();

/** At most once a minute: a page that crashes again waits until that minute is over. */
function revive(page: WebContents): void {
  if (page.isDestroyed() || justReloaded.has(page)) return;
  justReloaded.add(page);
  setTimeout(() => {
    justReloaded.delete(page);
    if (!page.isDestroyed() && page.isCrashed()) revive(page);
  }, RELOAD_EVERY_MS);
  page.reload();
}

export function watchProcessCrashes(): void {
  app.on("render-process-gone", (_event, page, { reason, exitCode }) => {
    if (reason === "clean-exit") return;
    reportProblem(`Window crashed: ${reason} (exit code ${exitCode})`, "main (window)");
    revive(page);
  });

  app.on("child-process-gone", (_event, { type, name, serviceName, reason, exitCode }) => {
    if (reason === "clean-exit" || reason === "killed") return;
    const who = name || serviceName || type;
    reportProblem(`${who} process gone: ${reason} (exit code ${exitCode})`, `main (${type})`);
  });
}
