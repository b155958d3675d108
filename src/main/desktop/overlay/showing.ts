// Whether the overlay is shown, and whether it is open: only then does it take mouse and keyboard.
import { isDeepStrictEqual } from "node:util";
import type { Rectangle } from "electron";
import type { OverlayState, OverlayVoice } from "../../../../bridge/records/Overlay";
import { runningGame } from "../games/watch";
import { commandCall } from "./call";
import { isLaidOver } from "./displays";
import { holdKeys } from "./globalKeys";
import { overlaySettings } from "./settings";
import {
  destroyOverlayWindow,
  isPageReady,
  makeOverlayWindow,
  overlayWindow,
  presentOverlay,
  tellOverlay,
} from "./window";

/** What the overlay lies over. */
interface Place {
  /** The app itself, to try the overlay. */
  isTrial: boolean;
  giveFocusBack(): void;
  /** Hides the overlay if something else is in front by now: there, its keys are letters. */
  lookAgain?(): void;
  /** Runs once the overlay is hidden. */
  onLeave?(): void;
}

/** Null while it is hidden. */
let place: Place | null = null;
let isOpen = false;
/** It was to open before its page was ready. */
let opensWhenReady = false;
let voice: OverlayVoice | null = null;
let toldState: OverlayState | null = null;

export const isTrying = (): boolean => place?.isTrial ?? false;

/** Whether what its page is told is seen. */
export const isSeen = (): boolean => place !== null && isPageReady();

function tellState(): void {
  const preview = isTrying();
  const game = preview ? null : runningGame();
  const state = { visible: place !== null, open: isOpen, preview, game };
  if (isDeepStrictEqual(state, toldState)) return;
  toldState = state;
  tellOverlay("onState", state);
}

function toggle(): void {
  const wasOpen = isOpen;
  place?.lookAgain?.();
  if (wasOpen) closeOverlay();
  else openOverlay();
}

function toggleMicrophone(): void {
  place?.lookAgain?.();
  if (place) commandCall({ cmd: "mute" });
}

export function armKeys(): void {
  const { enabled, openKey, muteKey } = overlaySettings();
  const keys = new Map<string, () => void>();
  if (place && enabled) {
    keys.set(openKey, toggle);
    // Where messages are written, an M is a letter.
    if (muteKey && voice?.connected && !isOpen) keys.set(muteKey, toggleMicrophone);
  }
  holdKeys(keys);
}

export function setVoice(next: OverlayVoice | null): void {
  const wasConnected = voice?.connected;
  voice = next;
  tellOverlay("onVoice", voice);
  if (voice?.connected !== wasConnected) armKeys();
}

const PAGE = {
  onReady() {
    if (place && !isOpen) presentOverlay();
    toldState = null;
    tellState();
    tellOverlay("onVoice", voice);
    if (opensWhenReady) openOverlay();
  },
  // A dead page would keep every click from the game, and may hide it.
  onCrash() {
    closeOverlay();
    hideOverlay();
  },
  onClosed() {
    isOpen = false;
    hideOverlay();
  },
};

export function showOverlay(over: Place, display: Rectangle): void {
  const before = place;
  place = over;
  const window = overlayWindow() ?? makeOverlayWindow(PAGE);
  if (!isLaidOver(window.getBounds(), display)) window.setBounds(display);
  if (!before) {
    presentOverlay();
    armKeys();
  }
  tellState();
}

export function openOverlay(): void {
  const window = overlayWindow();
  if (!place || isOpen || !window) return;
  // A page that has crashed may take a minute to come back: nobody waits for it by then.
  opensWhenReady = !isPageReady() && !window.webContents.isCrashed();
  if (!isPageReady()) return;
  isOpen = true;
  window.setIgnoreMouseEvents(false);
  window.setFocusable(true);
  // Windows gives every window that can have the focus a button there.
  window.setSkipTaskbar(true);
  window.show();
  window.focus();
  armKeys();
  tellState();
}

function letThrough(): void {
  isOpen = false;
  const window = overlayWindow();
  window?.setIgnoreMouseEvents(true);
  window?.setFocusable(false);
  if (window?.isFocused()) window.blur();
}

/** What lies under it has the focus again. */
export function closeOverlay(): void {
  if (!isOpen) return;
  letThrough();
  armKeys();
  tellState();
  place?.giveFocusBack();
}

export function hideOverlay(): void {
  if (!place) return;
  const { onLeave } = place;
  // Hidden first: while in sight, a window that may no longer have the focus hands it on, though
  // another program may have it by now.
  overlayWindow()?.hide();
  if (isOpen) letThrough();
  place = null;
  opensWhenReady = false;
  armKeys();
  tellState();
  onLeave?.();
}

export function dropOverlay(): void {
  hideOverlay();
  destroyOverlayWindow();
}
