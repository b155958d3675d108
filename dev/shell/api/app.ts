/*
 * Models the application object: its settings are noted in memory, and its life runs from
 * `becomeReady` to "quit". `quit` asks the listeners step by step and can be called off at each.
 * At the bottom, the module subscribes to `windowList`, which is how the app announces new
 * windows, passes on crashes of their pages and quits after the last one closes.
 */
import { EventEmitter, once } from "node:events";
import { readFileSync } from "node:fs";
import { join } from "node:path";
import { BrowserWindow, windowList } from "./BrowserWindow";
import { Dock } from "./Dock";
import { inner, newEvent, type Offers, passes } from "./offer";
import { appPath, installedResources, paths } from "./paths";
import { claimDataFolder, type Start } from "./singleInstance";
import type { WebContents } from "./WebContents";

interface Manifest {
  productName: string;
  version: string;
  main: string;
}

/**
 * Read as the module loads, so a missing or malformed package.json makes the import itself fail.
 */
export const manifest: Manifest = JSON.parse(readFileSync(join(appPath, "package.json"), "utf8"));

interface Events {
  ready: [];
  activate: [event: Electron.Event, hasVisibleWindows: boolean];
  "open-url": [event: Electron.Event, url: string];
  "second-instance": [event: Electron.Event, argv: string[], workingDirectory: string];
  "browser-window-created": [event: Electron.Event, window: BrowserWindow];
  "render-process-gone": [
    event: Electron.Event,
    page: WebContents,
    details: Electron.RenderProcessGoneDetails,
  ];
  "child-process-gone": [event: Electron.Event, details: Electron.Details];
  "before-quit": [event: Electron.Event];
  "window-all-closed": [];
  "will-quit": [event: Electron.Event];
  quit: [event: Electron.Event, exitCode: number];
}

class App
  extends EventEmitter<Events>
  implements
    Offers<
      Electron.App,
      App,
      "getPath" | "setPath" | "getLoginItemSettings" | "getAppMetrics" | "dock"
    >
{
  readonly isPackaged: boolean = installedResources !== undefined;
  readonly dock = new Dock();

  readonly [inner] = {
    ready: false,
    quitting: false,
    ended: false,
    appId: null as string | null,
    toastActivator: null as string | null,
    schemes: [] as string[],
    about: null as Electron.AboutPanelOptionsOptions | null,
    openAtLogin: false,
    badgeCount: 0,
    tasks: [] as Electron.Task[],
  };

  getVersion = () => manifest.version;
  getAppPath = () => appPath;
  getPath = (name: keyof typeof paths) => paths[name];
  setPath(name: "userData", path: string): void {
    // Writes to the shared `paths` object, so whoever reads it later gets the new folder.
    paths[name] = path;
  }

  isReady = () => this[inner].ready;
  async whenReady(): Promise<void> {
    // "ready" is emitted a single time, so waiting for it after the fact would never end.
    if (!this.isReady()) await once(this, "ready");
  }

  /** The browser's processes are no part of the app here. */
  getAppMetrics = (): Pick<Electron.ProcessMetric, "pid" | "serviceName">[] => [
    { pid: process.pid },
  ];

  requestSingleInstanceLock = () => claimDataFolder(startAgain);

  setAppUserModelId(id: string): void {
    this[inner].appId = id;
  }

  setToastActivatorCLSID(id: string): void {
    this[inner].toastActivator = id;
  }

  /** Only noted: a development run does not take links away from an installed app. */
  setAsDefaultProtocolClient(scheme: string, _program?: string, _args?: string[]): boolean {
    this[inner].schemes.push(scheme);
    return true;
  }

  setAboutPanelOptions(options: Electron.AboutPanelOptionsOptions): void {
    this[inner].about = options;
  }

  setBadgeCount(count = 0): boolean {
    this[inner].badgeCount = count;
    return true;
  }

  setUserTasks(tasks: Electron.Task[]): boolean {
    this[inner].tasks = tasks;
    return true;
  }

  getLoginItemSettings(_options?: Electron.LoginItemSettingsOptions) {
    return { openAtLogin: this[inner].openAtLogin, wasOpenedAtLogin: false };
  }

  /**
   * A call that leaves `openAtLogin` out switches it off.
   */
  setLoginItemSettings({ openAtLogin = false }: Electron.Settings): void {
    this[inner].openAtLogin = openAtLogin;
  }

  /** "before-quit", "close" of each window, "will-quit": a listener of any of them can call it off. */
  quit(): void {
    const state = this[inner];
    // A request made while a quit is under way, say by a listener of "close", is dropped, as is
    // one after the end.
    if (state.quitting || state.ended || !passes((event) => this.emit("before-quit", event)))
      return;

    state.quitting = true;
    // Goes through a copy, newest window first. A listener of one window's "close" may destroy
    // another, and `close` would throw on that one.
    for (const window of BrowserWindow.getAllWindows().reverse()) {
      if (!window.isDestroyed()) window.close();
    }
    // A window whose "close" was called off is still listed and holds up the quit. Those that
    // closed before or after it stay closed.
    const allClosed = BrowserWindow.getAllWindows().length === 0;
    if (allClosed && passes((event) => this.emit("will-quit", event))) {
      state.ended = true;
      this.emit("quit", newEvent(), 0);
    }
    // Falls back to false if the quit was called off, so that a later request can begin anew.
    // After a finished quit it stays true.
    state.quitting = state.ended;
  }
}

export const app = new App();

/**
 * Repeated calls do nothing, and an app that has quit before it was ready does not become ready
 * any more.
 */
export function becomeReady(): void {
  if (app[inner].ready || app[inner].ended) return;
  app[inner].ready = true;
  app.emit("ready");
}

/** A later start is heard of only once the app is ready. */
export function startAgain({ argv, folder }: Start): void {
  // The event waits one turn of the loop beyond "ready", so code that awaits `whenReady` can
  // subscribe to "second-instance" first.
  const tell = () => app.emit("second-instance", newEvent(), argv, folder);
  if (app.isReady()) tell();
  else app.once("ready", () => setImmediate(tell));
}

// "added" comes from within the window's constructor, so "browser-window-created" is heard before
// the window is first shown.
windowList.on("added", (window) => {
  const page = window.webContents;
  page.on("render-process-gone", (event, details) => {
    app.emit("render-process-gone", event, page, details);
  });
  app.emit("browser-window-created", newEvent(), window);
});

// Windows that close because the app quits are not announced; with nobody listening, the app quits.
windowList.on("emptied", () => {
  // `emit` returns false when nobody listens, which is what leads to `quit`. With a listener the
  // app runs on without windows until something else ends it.
  if (!app[inner].quitting && !app.emit("window-all-closed")) app.quit();
});
