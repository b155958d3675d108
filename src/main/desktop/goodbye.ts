// Before the app quits, its windows disappear and the page plays a last sound: once a run.
import { app, BrowserWindow, type WebContents } from "electron";
import { forward } from "../basics/events";

/** The longest wait for the page. */
const GOODBYE_MAX_MS = 2500;

let goodbye:
  | { state: "ready" | "skipped" | "done" }
  | { state: "saying"; page: WebContents; timer: NodeJS.Timeout } = { state: "ready" };

export function skipGoodbye(): void {
  // One that is playing already still owes the quit that it held back.
  if (goodbye.state === "ready") goodbye = { state: "skipped" };
}

export function allowGoodbye(): void {
  if (goodbye.state === "skipped") goodbye = { state: "ready" };
}

/** Nothing of the app is to be seen meanwhile. */
export const isSayingGoodbye = (): boolean => goodbye.state === "saying";

function finish(): void {
  goodbye = { state: "done" };
  app.quit();
}

/** True when the goodbye begins: the caller holds back, and the app is asked to quit at its end. */
export function goodbyeFirst(window: BrowserWindow | null): boolean {
  if (goodbye.state !== "ready" || !window || window.isDestroyed()) return false;
  goodbye = {
    state: "saying",
    page: window.webContents,
    timer: setTimeout(finish, GOODBYE_MAX_MS),
  };
  for (const each of BrowserWindow.getAllWindows()) each.hide();
  forward({ type: "app:goodbye" }, [window]);
  return true;
}

/** Counts only while the goodbye waits, and only from the page that was asked. */
export function goodbyeDone(page: WebContents): void {
  if (goodbye.state !== "saying" || goodbye.page !== page) return;
  clearTimeout(goodbye.timer);
  finish();
}
