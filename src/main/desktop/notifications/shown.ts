// The notifications that pages ask for, each under its key.
import { app, type Notification } from "electron";
import { forward } from "../../basics/events";
import { watchSession } from "../../session/token";
import { mainWindow, showWindow } from "../../windows/mainWindow";
import { isSayingGoodbye } from "../goodbye";
import { setBadge } from "./badge";

const shown = new Map<string, Notification>();

export const isShown = (key: string): boolean => shown.has(key);

export function clearNotification(key: string): void {
  const notification = shown.get(key);
  shown.delete(key);
  notification?.close();
}

export function endNotificationsInTime(): void {
  // The next person sees nothing of the last one's.
  watchSession({
    onEnd() {
      for (const key of [...shown.keys()]) clearNotification(key);
      setBadge(mainWindow(), 0);
    },
  });
  // A toast can start the app again. A plain reply box would take texts that nobody hears of, and
  // nothing else takes a call from the screen.
  app.on("will-quit", () => {
    for (const [key, { hasReply }] of [...shown]) {
      if (hasReply || key.startsWith("call:")) clearNotification(key);
    }
  });
}

/** A press still comes while the app says goodbye, with its window hidden. */
export function comeForward(): void {
  if (!isSayingGoodbye()) showWindow();
}

export function clickThrough(key: string, conversationId: string | null): void {
  comeForward();
  forward({ type: "notification:click", conversationId, key });
  clearNotification(key);
}

export function show(key: string, notification: Notification, onFailed?: () => void): void {
  // The system may report its end when a newer one has the key already.
  const forget = () => shown.get(key) === notification && shown.delete(key);
  notification.on("close", ({ reason }) => {
    // Windows still keeps it, in its notification centre.
    if (reason !== "timedOut") forget();
  });
  notification.on("failed", () => {
    if (forget()) onFailed?.();
  });
  shown.set(key, notification);
  notification.show();
}
