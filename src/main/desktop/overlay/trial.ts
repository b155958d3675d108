// A look at the overlay without a game, over the app itself.
import { isWindows } from "../../basics/platform";
import { mainWindow } from "../../windows/mainWindow";
import { runningGame } from "../games/watch";
import { displayOf } from "./displays";
import { sendOverlayInfo } from "./info";
import { startLooking, stopLooking } from "./overGame";
import { overlaySettings } from "./settings";
import { dropOverlay, hideOverlay, isTrying, openOverlay, showOverlay } from "./showing";

const TRIAL_MS = 45_000;

let timer: NodeJS.Timeout | undefined;

function announce(): void {
  const window = mainWindow();
  if (window) sendOverlayInfo([window]);
}

const APP = {
  isTrial: true,
  // Runs as the open overlay closes, so closing it ends the trial too.
  giveFocusBack() {
    mainWindow()?.focus();
    endTrial();
  },
  onLeave() {
    // Whichever way the trial ends, its timer must not outlive it and cut a later one short.
    clearTimeout(timer);
    announce();
    if (runningGame()) startLooking();
    else dropOverlay();
  },
};

export function startTrial(): void {
  if (!isWindows || !overlaySettings().enabled) return;
  stopLooking();
  // Starting again during a trial gives it the full 45 seconds anew.
  clearTimeout(timer);
  timer = setTimeout(endTrial, TRIAL_MS);
  // Has to come first: `openOverlay` does nothing while the overlay has no place.
  showOverlay(APP, displayOf(mainWindow()?.getBounds()));
  openOverlay();
  announce();
}

/**
 * Leaves an overlay that lies over a game alone.
 */
export function endTrial(): void {
  if (isTrying()) hideOverlay();
}
