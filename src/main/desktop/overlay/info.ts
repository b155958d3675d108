// What pages are told of the overlay's settings.
import type { BrowserWindow } from "electron";
import { channelName } from "../../../../bridge/contract";
import { MUTE_KEYS, OPEN_KEYS, type OverlayInfo } from "../../../../bridge/records/Overlay";
import { sendToPages } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import { runningGame } from "../games/watch";
import { listedGames, overlaySettings } from "./settings";
import { isTrying } from "./showing";

/**
 * Put together anew at each call, so it tells the state of that moment.
 */
export function overlayInfo(): OverlayInfo {
  const game = runningGame();
  // The running game comes first. The set keeps the first of two equal names, so a running game
  // that is also listed isn't repeated further down: "B" running with "A" and "B" listed gives
  // "B", "A".
  return {
    previewing: isTrying(),
    supported: isWindows,
    settings: overlaySettings(),
    games: [...new Set([...(game ? [game] : []), ...listedGames()])],
    keys: { open: OPEN_KEYS, mute: MUTE_KEYS },
  };
}

/** To all windows, when none are named. */
export const sendOverlayInfo = (windows?: BrowserWindow[]): void =>
  sendToPages(channelName(["overlay", "onSettings"]), overlayInfo(), windows);
