// The system around the app: what it can do to the app, and what it saw the app do. Only plain data
// goes in and out, so journeys use the same controls from their own process (`control.ts`).
//
// Unit tests import it beside the host. For a fresh host and a fresh system, call
// `vi.resetModules()` and import both anew.
import { app, becomeReady, startAgain } from "./api/app";
import { BrowserWindow, offerTitle } from "./api/BrowserWindow";
import { type Message, receiveAsk, receiveTell } from "./api/ipcMain";
import { keyControls } from "./api/keyboardHook";
import { choose, menus, outline } from "./api/Menu";
import { changeTheme } from "./api/nativeTheme";
import { inner, newEvent } from "./api/offer";
import { powerMonitor } from "./api/powerMonitor";
import { programControls } from "./api/programs";
import { schemes } from "./api/protocol";
import { records } from "./api/records";
import { type Keyring, keyring } from "./api/safeStorage";
import {
  checkPermission,
  type MediaType,
  mayDownload,
  type Permission,
  requestPermission,
} from "./api/session";
import { outside } from "./api/shell";
import { type Device, privacy } from "./api/systemPreferences";
import { trayArea } from "./api/Tray";
import { askForWindow, losePage, mayNavigate } from "./api/WebContents";
import { desktopControls } from "./desktopControls";
import { globalKeyControls } from "./globalKeyControls";

/** A window, or what `system.windows()` said of one. Left out, it means the oldest window. */
export interface WhichWindow {
  id: number;
}

/** A page that calls the host. */
export interface Caller {
  /** Its address, or null for a frame that is gone. Left out, it is what the window has loaded. */
  url?: string | null;
  window?: WhichWindow;
}

function windowOf(which?: WhichWindow): BrowserWindow {
  const found = BrowserWindow.getAllWindows().find(({ id }) => !which || id === which.id);
  if (!found) throw new Error("There is no such window");
  return found;
}

const pageOf = (which?: WhichWindow) => windowOf(which).webContents;

function messageFrom({ url, window }: Caller): Message {
  const sender = pageOf(window);
  const frame = { url: url ?? sender.getURL(), isDestroyed: () => false };
  return { sender, senderFrame: url === null ? null : frame };
}

function trayIcon() {
  const [icon] = trayArea.icons;
  if (!icon) throw new Error("There is no tray icon");
  return icon;
}

const machine = {
  setDataFolder: (path: string) => app.setPath("userData", path),
  setDark: (systemIsDark: boolean) => changeTheme({ systemIsDark }),
  setKeyring(kind: Keyring) {
    keyring.kind = kind;
  },
  setTrayArea(exists: boolean) {
    trayArea.exists = exists;
  },
  allowDevice(device: Device, allowed: boolean) {
    privacy.allowed[device] = allowed;
  },
  setIdleTime(seconds: number) {
    powerMonitor[inner].idleSeconds = seconds;
  },
  lock: () => void powerMonitor.emit("lock-screen"),
  unlock: () => void powerMonitor.emit("unlock-screen"),
  suspend: () => void powerMonitor.emit("suspend"),
  resume: () => void powerMonitor.emit("resume"),
  /** The warning of macOS and Linux that the machine goes down. */
  shutDown: () => void powerMonitor.emit("shutdown"),
  /** The same warning on Windows. */
  endSession() {
    for (const window of BrowserWindow.getAllWindows()) window.emit("session-end");
  },
};

const desktop = {
  becomeReady,
  /** What the running app hears of a later start. */
  startAgain: (argv: string[]) => startAgain({ argv, folder: process.cwd() }),
  /** How macOS hands over a link. */
  openLink: (url: string) => void app.emit("open-url", newEvent(), url),
  pressDock() {
    const anyVisible = BrowserWindow.getAllWindows().some((window) => window.isVisible());
    app.emit("activate", newEvent(), anyVisible);
  },
  pressTray: () => void trayIcon().emit("click"),
  chooseInTray: (label: string) => choose(trayIcon()[inner].menu, label),
  chooseInMenu: (label: string) => choose(menus.application, label),
  quit: () => app.quit(),

  closeWindow: (which?: WhichWindow) => windowOf(which).close(),
  minimizeWindow: (which?: WhichWindow) => windowOf(which).minimize(),
  focusWindow: (which?: WhichWindow) => windowOf(which).focus(),
  blurWindow: (which?: WhichWindow) => windowOf(which).blur(),
  resizeWindow: (width: number, height: number, which?: WhichWindow) =>
    pageOf(which)[inner].view?.resize(width, height),

  /** Puts a page into the window, past the host's guard. */
  loadPage: (url: string, which?: WhichWindow) => pageOf(which).loadURL(url),
  reloadPage: (which?: WhichWindow) => pageOf(which).loadURL(pageOf(which).getURL()),
  crashPage(which?: WhichWindow) {
    const page = pageOf(which);
    if (page[inner].view) page[inner].view.crash();
    else losePage(page);
  },
  /** A helper of Electron's, such as the graphics process, has ended. */
  loseProcess: (details: Electron.Details) =>
    void app.emit("child-process-gone", newEvent(), details),
  /** A bug in the host: an error that nothing catches, or a promise that nobody waits for. */
  breakHost(how: "throw" | "reject", message: string) {
    const bug = () => {
      throw new Error(message);
    };
    if (how === "throw") setImmediate(bug);
    else void Promise.resolve().then(bug);
  },
};

/** What a page would do, for tests that have none. */
const asPage = {
  ask: async (caller: Caller, channel: string, ...args: unknown[]): Promise<unknown> =>
    structuredClone(await receiveAsk(messageFrom(caller), channel, structuredClone(args))),
  tell: (caller: Caller, channel: string, ...args: unknown[]) =>
    receiveTell(messageFrom(caller), channel, structuredClone(args)),
  mayNavigate: (url: string, which?: WhichWindow) => mayNavigate(pageOf(which), url),
  mayDownload: (url: string, initiatorOrigin: string, which?: WhichWindow) =>
    mayDownload(pageOf(which), url, initiatorOrigin),
  askForWindow: (url: string, which?: WhichWindow) => askForWindow(pageOf(which), url),
  offerTitle: (title: string, which?: WhichWindow) => offerTitle(windowOf(which), title),
  requestPermission: (url: string, permission: Permission, mediaTypes?: MediaType[]) =>
    requestPermission(pageOf(), url, permission, mediaTypes),
  checkPermission: (url: string, permission: Permission) =>
    checkPermission(pageOf(), url, permission),
};

const seen = {
  windows: () =>
    BrowserWindow.getAllWindows().map((window) => {
      const { url, loading, crashed, zoom } = window.webContents[inner];
      const { state, options } = window[inner];
      return { id: window.id, ...state, url, loading, crashed, zoom, options };
    }),
  trays: () =>
    [...trayArea.icons].map((icon) => ({ ...icon[inner], menu: outline(icon[inner].menu) })),
  menu: () => outline(menus.application),
  hasQuit: () => app[inner].ended,
  openedOutside: () => [...outside.opened],
  askedDevices: () => [...privacy.asked],
  /** What the app told the system about itself. */
  registered() {
    const { appId, about, openAtLogin, schemes: linkSchemes } = app[inner];
    return { appId, about, openAtLogin, linkSchemes, privilegedSchemes: schemes.privileged ?? [] };
  },
  /** The asks and tells that reached the host on a channel, or on any. */
  calls: (channel?: string) => records.calls.filter((call) => !channel || call.channel === channel),
  /** The values that the host sent to a window's page on a channel, in order. */
  sent: (channel: string, which: WhichWindow = windowOf()) =>
    records.sent
      .filter((sent) => sent.windowId === which.id && sent.channel === channel)
      .map((sent) => sent.args[0]),
};

export const system = {
  ...machine,
  ...desktop,
  ...desktopControls,
  ...programControls,
  ...keyControls,
  ...globalKeyControls,
  ...asPage,
  ...seen,
};
