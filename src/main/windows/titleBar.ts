// On Windows the page draws the title bar, and the system lays only its three buttons over it.
import type { BrowserWindow, BrowserWindowConstructorOptions, TitleBarOverlay } from "electron";
import type { ScreenKind } from "../../../bridge/groups/window";
import { isMac, isWindows } from "../basics/platform";
import { isDark } from "../settings/appearance";

const customTitleBar = isWindows;

const HEIGHT = 40;

const look = (color: string, symbolColor: string) => ({ color, symbolColor, height: HEIGHT });

const TITLE_BAR = {
  login: look("#FFFBF7", "#24170F"),
  app: look("#FFFFFF", "#4A372B"),
  loginDark: look("#1E1916", "#D9C8BC"),
  appDark: look("#1E1916", "#D9C8BC"),
};

const screenOf = new WeakMap<BrowserWindow, ScreenKind>();
const titleBarColorOf = new WeakMap<BrowserWindow, TitleBarOverlay>();

const titleBarFor = (screen: ScreenKind): TitleBarOverlay =>
  TITLE_BAR[isDark() ? (`${screen}Dark` as const) : screen];

/** Colours that the page has sent win over the screen that it says it shows. */
const titleBarOf = (window: BrowserWindow): TitleBarOverlay =>
  titleBarColorOf.get(window) ?? titleBarFor(screenOf.get(window) ?? "login");

export function titleBarOptions(): BrowserWindowConstructorOptions {
  if (customTitleBar) return { titleBarStyle: "hidden", titleBarOverlay: titleBarFor("login") };
  if (isMac) return { titleBarStyle: "hidden", trafficLightPosition: { x: 18, y: 18 } };
  return {};
}

/** Only for a window that was made with `titleBarOptions`: on any other the call throws. */
export function paintTitleBar(window: BrowserWindow): void {
  if (customTitleBar) window.setTitleBarOverlay(titleBarOf(window));
}

export function setTitleBarScreen(window: BrowserWindow, screen: ScreenKind): void {
  screenOf.set(window, screen);
  paintTitleBar(window);
}

export function setTitleBarColor(window: BrowserWindow, background: string, symbols: string): void {
  titleBarColorOf.set(window, look(background, symbols));
  paintTitleBar(window);
}
