import { pathToFileURL } from "node:url";
import { BrowserWindow } from "electron";
import type { CardView } from "../../../bridge/records/CardView";
import { isMac } from "../basics/platform";
import { APP_ICON, CARD_PAGE } from "../windows/appFiles";
import { isDevelopmentRun, pageServer } from "../windows/developmentRun";
import { bringToFront } from "../windows/mainWindow";
import { openOutside } from "../windows/outsideLinks";

/** The longest that the card stays up for a main window that does not show. */
const HAND_OFF_LIMIT = 4000;

const CARD_URL = pageServer ? `${pageServer}/update-card.html` : pathToFileURL(CARD_PAGE).href;

/** Opens the app, once, and gives its main window. */
export type OpenApp = () => BrowserWindow | null;

export interface Card {
  window: BrowserWindow;
  show(view: CardView): void;
  /** Milliseconds since the card first showed; 0 before that. */
  shownFor(): number;
}

let current: BrowserWindow | null = null;

export function createLaunchWindow(): Card {
  const window = new BrowserWindow({
    width: 360,
    height: 420,
    useContentSize: true,
    center: true,
    show: false,
    frame: false,
    transparent: true,
    backgroundColor: "#00000000",
    hasShadow: true,
    resizable: false,
    maximizable: false,
    fullscreenable: false,
    title: "Nimbro",
    ...(isMac ? {} : { icon: APP_ICON }),
    webPreferences: {
      sandbox: true,
      contextIsolation: true,
      spellcheck: false,
      devTools: isDevelopmentRun,
    },
  });
  const page = window.webContents;
  let latest: CardView = { phase: "checking" };
  let loaded = false;
  let shownAt: number | null = null;

  function show(view: CardView): void {
    latest = view;
    if (!loaded || window.isDestroyed()) return;
    // A card that can't be drawn holds nothing up.
    page.executeJavaScript(`window.nbUpdate?.(${JSON.stringify(view)})`).catch(() => {});
  }

  page.on("will-navigate", (navigation) => navigation.preventDefault());
  page.setWindowOpenHandler(({ url }) => {
    if (url.startsWith("https://")) openOutside(url);
    return { action: "deny" };
  });
  page.on("did-finish-load", () => {
    loaded = true;
    show(latest);
  });
  window.once("ready-to-show", () => {
    shownAt = performance.now();
    window.show();
  });
  window.once("closed", () => {
    current = null;
  });
  window.loadURL(CARD_URL).catch((error) => {
    if (!window.isDestroyed()) console.warn("Couldn't load the launch card", error);
  });

  current = window;
  return { window, show, shownFor: () => (shownAt === null ? 0 : performance.now() - shownAt) };
}

/** False when the card is not up. */
export function focusLaunchWindow(): boolean {
  if (current) bringToFront(current);
  return current !== null;
}

/** Opens the app. The card stays until its window shows, so that the screen is never without one. */
export function handOff({ window }: Card, openApp: OpenApp): void {
  const main = openApp();
  const closeCard = () => {
    if (!window.isDestroyed()) window.destroy();
  };
  if (!main || main.isDestroyed() || main.isVisible()) {
    closeCard();
  } else {
    main.once("show", closeCard);
    setTimeout(closeCard, HAND_OFF_LIMIT);
  }
}
