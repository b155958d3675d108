// A look at the overlay without a game, over the app itself.
import { channelName } from "../../../../bridge/contract";
import { MUTE_KEYS, OPEN_KEYS, type OverlayInfo } from "../../../../bridge/records/Overlay";
import { sendToPages } from "../../basics/events";
import { isWindows } from "../../basics/platform";
import { mainWindow } from "../../windows/mainWindow";
import { runningGame } from "../games/watch";
import { displayOf } from "./displays";
import { startLooking, stopLooking } from "./overGame";
import { knownGames, overlaySettings } from "./settings";
import { dropOverlay, hideOverlay, isTrying, openOverlay, showOverlay } from "./showing";

const TRIAL_MS = 45_000;

let timer: NodeJS.Timeout | undefined;

export function overlayInfo(): OverlayInfo {
  const game = runningGame();
  return {
    previewing: isTrying(),
    supported: isWindows,
    settings: overlaySettings(),
    games: [...new Set([...(game ? [game] : []), ...knownGames()])],
    keys: { open: OPEN_KEYS, mute: MUTE_KEYS },
  };
}

function announce(): void {
  const window = mainWindow();
  if (window) sendToPages(channelName(["overlay", "onSettings"]), overlayInfo(), [window]);
}

const APP = {
  isTrial: true,
  giveFocusBack() {
    mainWindow()?.focus();
    endTrial();
  },
  onLeave() {
    clearTimeout(timer);
    announce();
    if (runningGame()) startLooking();
    else dropOverlay();
  },
};

export function startTrial(): void {
  if (!isWindows || !overlaySettings().enabled) return;
  stopLooking();
  clearTimeout(timer);
  timer = setTimeout(endTrial, TRIAL_MS);
  showOverlay(APP, displayOf(mainWindow()?.getBounds()));
  openOverlay();
  announce();
}

export function endTrial(): void {
  if (isTrying()) hideOverlay();
}
