// The window that lies over the game being played.
import type { NotificationRequest } from "../../../../bridge/records/NotificationRequest";
import type { OverlayChanges, OverlayToast } from "../../../../bridge/records/Overlay";
import { watchSession } from "../../session/token";
import { mainWindow } from "../../windows/mainWindow";
import { checkGamesNow, runningGame, watchRunningGame } from "../games/watch";
import { sendOverlayInfo } from "./info";
import { followGame, startLooking, stopLooking } from "./overGame";
import { loadOverlaySettings, overlaySettings, storeOverlaySettings } from "./settings";
import { armKeys, dropOverlay, hideOverlay, isSeen, setVoice } from "./showing";
import { endTrial } from "./trial";
import { tellOverlay } from "./window";

function lookForGame(): void {
  if (!overlaySettings().enabled) return;
  void checkGamesNow();
  const game = runningGame();
  if (game) followGame(game);
}

/** Nothing of one person reaches the next. */
function endOverlay(): void {
  endTrial();
  stopLooking();
  dropOverlay();
  setVoice(null);
}

/** Once, when the app opens. */
export function startOverlay(): void {
  loadOverlaySettings();
  watchRunningGame(followGame);
  watchSession({ onBegin: lookForGame, onEnd: endOverlay });
  const main = mainWindow();
  // An open window would keep the app from quitting.
  main?.once("closed", endOverlay);
  // The call went with its page, which may take a minute to come back.
  main?.webContents.on("render-process-gone", () => setVoice(null));
}

export function changeOverlaySettings(changes: OverlayChanges): void {
  storeOverlaySettings(changes);
  if (!overlaySettings().enabled) {
    endTrial();
    stopLooking();
    hideOverlay();
  } else if (runningGame()) startLooking();
  else void checkGamesNow();
  armKeys();
  sendOverlayInfo();
}

type ToastKind = OverlayToast["kind"];

const KIND_OF = new Map<string | undefined, ToastKind>([
  ["call", "call"],
  ["nebula", "constellation"],
  ["request", "friend"],
  ["online", "friend"],
  ["hang", "friend"],
  ["joined", "friend"],
  ["linked", "friend"],
]);

const POPUP_FOR = {
  message: "messages",
  call: "calls",
  constellation: "constellations",
  friend: "friends",
} as const satisfies Record<ToastKind, string>;

const kindOf = (key: string): ToastKind =>
  (key.includes(":") && KIND_OF.get(key.split(":")[0])) || "message";

/** Whether it shows the notification in the game, so that the system need not. */
export function overlayNotification(request: NotificationRequest): boolean {
  const { key, conversationId, title, body, icon } = request;
  const kind = kindOf(key);
  const { enabled, popups } = overlaySettings();
  if (!isSeen() || !enabled || !popups[POPUP_FOR[kind]]) return false;
  const toast: OverlayToast = { key, kind, conversationId, title, body, icon };
  tellOverlay("onToast", toast);
  return true;
}

export const overlayClear = (key: string): void => tellOverlay("onClearToast", key);
