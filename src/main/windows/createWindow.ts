import { BrowserWindow, type WebContents, type WebPreferences } from "electron";
import { gifServerFlags } from "../../../bridge/launchFlags";
import { isMac } from "../basics/platform";
import { OTHER_GIF_SERVER } from "../server/address";
import { appearanceArgs, sendAppearance } from "../settings/appearance";
import { APP_ICON, BRIDGE_SCRIPT } from "./appFiles";
import { APP_URL, isAppUrl } from "./appPage";
import { isSecondWindow } from "./developmentRun";
import { setMainWindow, zoomMainWindow } from "./mainWindow";
import { mayOpenOutside, openOutside, whereServerIs } from "./outsideLinks";
import { backgroundColor } from "./systemTheme";
import { titleBarOptions } from "./titleBar";
import { guardWatchView } from "./watchView";

export interface WindowNeeds {
  /** Whether there is a way back to a hidden window, and the app is not on its way out. */
  shouldHideOnClose(): boolean;
  /** True when it has taken over, and will quit the app when the goodbye ends. */
  goodbyeFirst(window: BrowserWindow): boolean;
  watchShutdown(window: BrowserWindow): void;
}

/** For a window that shows the app page. */
export const pagePreferences = (hidden: boolean): WebPreferences => ({
  preload: BRIDGE_SCRIPT,
  sandbox: true,
  contextIsolation: true,
  additionalArguments: [...appearanceArgs(hidden), ...gifServerFlags(OTHER_GIF_SERVER)],
});

/** The window shows the app page and nothing else. */
export function guardPage(page: WebContents): void {
  page.setWindowOpenHandler(({ url }) => {
    const address = whereServerIs(url);
    if (mayOpenOutside(address)) openOutside(address);
    return { action: "deny" };
  });
  page.on("will-navigate", (navigation) => {
    if (!isAppUrl(navigation.url)) navigation.preventDefault();
  });
}

function hide(window: BrowserWindow): void {
  if (isMac && window.isFullScreen()) {
    // Hidden as it is, it would leave a black screen behind.
    window.once("leave-full-screen", () => window.hide());
    window.setFullScreen(false);
  } else {
    window.hide();
  }
}

/** Makes the main window. A `hidden` one waits in the tray until somebody asks for it. */
export function createWindow(needs: WindowNeeds, { hidden = false } = {}): void {
  const window = new BrowserWindow({
    width: 1280,
    height: 800,
    minWidth: 1000,
    minHeight: 700,
    show: false,
    autoHideMenuBar: true,
    title: isSecondWindow ? "Nimbro (second window)" : "Nimbro",
    backgroundColor: backgroundColor(),
    ...titleBarOptions(),
    ...(isMac ? {} : { icon: APP_ICON }),
    webPreferences: { ...pagePreferences(hidden), webviewTag: true },
  });
  setMainWindow(window);
  guardPage(window.webContents);
  guardWatchView(window);
  needs.watchShutdown(window);

  window.webContents.on("did-finish-load", () => {
    zoomMainWindow();
    sendAppearance([window]);
  });
  if (isSecondWindow) window.on("page-title-updated", (event) => event.preventDefault());
  window.once("ready-to-show", () => {
    // Where the tray icon could not be made, nothing would lead to a hidden window.
    if (!hidden || !needs.shouldHideOnClose()) window.show();
  });
  window.on("close", (event) => {
    if (needs.shouldHideOnClose()) {
      event.preventDefault();
      hide(window);
    } else if (!isMac && needs.goodbyeFirst(window)) {
      event.preventDefault();
    }
  });

  window.loadURL(APP_URL).catch((error) => {
    if (!window.isDestroyed()) console.warn("Couldn't load the app page", error);
  });
}
