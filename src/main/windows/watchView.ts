// Some video sites play only in a view of their own. Such a view runs other people's code, so it
// may show the server's player page and do nothing else.
import type { BrowserWindow, Event, WebContents, WebPreferences } from "electron";
import { API_URL } from "../server/address";
import { WATCH_HOST_SCRIPT } from "./appFiles";
import { guardFiles } from "./fileGuard";

const PARTITION = "watch-together";
const PLAYER_PATH = "/watch/player";

export const watchPlayerUrl = API_URL + PLAYER_PATH;

/** Laid over whatever the embedding page asked for. */
const LOCKED_DOWN: WebPreferences = {
  preload: WATCH_HOST_SCRIPT,
  partition: PARTITION,
  sandbox: true,
  contextIsolation: true,
  nodeIntegration: false,
  nodeIntegrationInSubFrames: false,
  nodeIntegrationInWorker: false,
  webSecurity: true,
  allowRunningInsecureContent: false,
};

function isPlayerPage(address = ""): boolean {
  if (!URL.canParse(address)) return false;
  const { origin, pathname } = new URL(address);
  return origin === API_URL && pathname === PLAYER_PATH;
}

type Navigation = Event<{ url: string; isMainFrame: boolean }>;

/** The frames within the player page are the sites' own players, which go where they have to. */
const leaves = ({ url, isMainFrame }: Navigation) => isMainFrame && !isPlayerPage(url);

function confine(view: WebContents): void {
  const stay = (navigation: Navigation) => {
    if (leaves(navigation)) navigation.preventDefault();
  };
  view.setWindowOpenHandler(() => ({ action: "deny" }));
  view.on("will-navigate", stay);
  view.on("will-redirect", stay);
  // What the embedding page starts can't be prevented, only stopped, and not from within this event.
  view.on("did-start-navigation", (navigation) => {
    if (leaves(navigation)) setImmediate(() => view.isDestroyed() || view.stop());
  });

  // The embedding page can read a view, even one that is about to be stopped.
  guardFiles(view.session);
  view.session.setPermissionRequestHandler((_page, permission, answer) =>
    answer(permission === "fullscreen"),
  );
  view.session.setPermissionCheckHandler((_page, permission) => permission === "fullscreen");
}

export function guardWatchView({ webContents }: BrowserWindow): void {
  webContents.on("will-attach-webview", (event, preferences, request) => {
    if (!isPlayerPage(request.src) || (request.partition || PARTITION) !== PARTITION) {
      event.preventDefault();
      return;
    }
    Object.assign(preferences, LOCKED_DOWN);
    request.partition = PARTITION;
  });
  webContents.on("did-attach-webview", (_attached, view) => confine(view));
}
