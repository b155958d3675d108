// The overlay's window and its page, which has to load before it can be told anything.
import { BrowserWindow, type WebContents } from "electron";
import { channelName } from "../../../../bridge/contract";
import { sendToPages } from "../../basics/events";
import { sendAppearance } from "../../settings/appearance";
import { APP_URL } from "../../windows/appPage";
import { guardPage, pagePreferences } from "../../windows/createWindow";

interface Needs {
  /** Each time the page has loaded, and listens. */
  onReady(): void;
  onCrash(): void;
  onClosed(): void;
}

let window: BrowserWindow | null = null;
let isReady = false;
let needs: Needs | null = null;

export const overlayWindow = (): BrowserWindow | null => window;
export const isPageReady = (): boolean => isReady;
export const isOverlayPage = (page: WebContents): boolean => window?.webContents === page;

type Told = "onState" | "onVoice" | "onToast" | "onClearToast" | "onProblem";

export function tellOverlay(name: Told, value: unknown): void {
  if (window) sendToPages(channelName(["overlay", name]), value, [window]);
}

export function noteReadyPage(): void {
  isReady = true;
  needs?.onReady();
}

function forget(): void {
  window = null;
  isReady = false;
}

/** Its page, and all that it remembers, goes with it. */
export function destroyOverlayWindow(): void {
  const gone = window;
  forget();
  gone?.destroy();
}

/** Above a game that fills the screen. */
const raise = (raised: BrowserWindow) => raised.setAlwaysOnTop(true, "screen-saver");

/** The game keeps the focus. */
export function presentOverlay(): void {
  if (!window || !isReady) return;
  window.showInactive();
  raise(window);
}

function follow(made: BrowserWindow): void {
  const page = made.webContents;
  // Not yet when that begins: a page that is refused another one stays as it is.
  page.on("did-navigate", () => {
    if (window === made) isReady = false;
  });
  page.on("did-finish-load", () => {
    // A game is no place for larger text.
    page.setZoomFactor(1);
    sendAppearance([made]);
  });
  page.on("render-process-gone", () => {
    if (window !== made) return;
    isReady = false;
    needs?.onCrash();
  });
  made.once("closed", () => {
    if (window !== made) return;
    forget();
    needs?.onClosed();
  });
}

/** A see-through window that neither mouse nor keyboard reaches. It is not shown yet. */
export function makeOverlayWindow(given: Needs): BrowserWindow {
  const made = new BrowserWindow({
    title: "Nimbro overlay",
    show: false,
    frame: false,
    transparent: true,
    backgroundColor: "#00000000",
    hasShadow: false,
    // It fills the display.
    roundedCorners: false,
    resizable: false,
    movable: false,
    minimizable: false,
    maximizable: false,
    fullscreenable: false,
    skipTaskbar: true,
    focusable: false,
    alwaysOnTop: true,
    webPreferences: {
      ...pagePreferences(false),
      // Its page hears of a message as soon while it is hidden.
      backgroundThrottling: false,
      // Otherwise one address is zoomed alike in all windows.
      zoomMode: "isolated",
    },
  });
  window = made;
  needs = given;
  raise(made);
  made.setIgnoreMouseEvents(true);
  guardPage(made.webContents);
  follow(made);
  made.loadURL(`${APP_URL}#overlay`).catch((error) => {
    if (!made.isDestroyed()) console.warn("Couldn't load the overlay's page", error);
  });
  return made;
}
