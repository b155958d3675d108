// The module `electron`, as far as the host calls it. To offer more, add a file to `api/` and its
// name here. Nothing in `api/` needs a browser, so the host's unit tests run on it too.
import { app } from "./api/app";
import { autoUpdater } from "./api/autoUpdater";
import { BrowserWindow } from "./api/BrowserWindow";
import { desktopCapturer } from "./api/desktopCapturer";
import { dialog } from "./api/dialog";
import { globalShortcut } from "./api/globalShortcut";
import { ipcMain, type Message } from "./api/ipcMain";
import { Menu, type MenuItemOptions } from "./api/Menu";
import { Notification } from "./api/Notification";
import { nativeImage } from "./api/nativeImage";
import { nativeTheme } from "./api/nativeTheme";
import { net } from "./api/net";
import { powerMonitor } from "./api/powerMonitor";
import { protocol } from "./api/protocol";
import { safeStorage } from "./api/safeStorage";
import { screen } from "./api/screen";
import { session } from "./api/session";
import { shell } from "./api/shell";
import { systemPreferences } from "./api/systemPreferences";
import { Tray } from "./api/Tray";
import { utilityProcess } from "./api/utilityProcess";

export type { CaptureSource as DesktopCapturerSource } from "./api/desktopCapturer";
export type { NativeImage } from "./api/nativeImage";
export type {
  CaptureRequest as DisplayMediaRequestHandlerHandlerRequest,
  DownloadItem,
  Session,
} from "./api/session";
export type { Frame as WebFrameMain, WebContents } from "./api/WebContents";

/**
 * Unlike the records further down, this and the next alias name types from `api/`, so a field has
 * to be declared there before code typed with them can use it.
 */
export type IpcMainEvent = Message;
export type MenuItemConstructorOptions = MenuItemOptions;

// Plain records, which are the same here as there.
export type ActivationArguments = Electron.ActivationArguments;
/**
 * With no argument the details are any object. `Event<{ reply: string }>` describes an event that
 * carries a reply, and a bare string as `Details` does not compile.
 */
export type Event<Details extends object = object> = Electron.Event<Details>;
export type BrowserWindowConstructorOptions = Electron.BrowserWindowConstructorOptions;
export type CustomScheme = Electron.CustomScheme;
export type Input = Electron.Input;
export type MediaAccessPermissionRequest = Electron.MediaAccessPermissionRequest;
export type Rectangle = Electron.Rectangle;
export type Streams = Electron.Streams;
export type TitleBarOverlay = Electron.TitleBarOverlay;
export type Video = Electron.Video;
/**
 * Passing the type check does not mean that an option has an effect. `browser/view.ts` takes four
 * of these, and `backgroundThrottling: false` makes it report a hidden page as visible.
 */
export type WebPreferences = Electron.WebPreferences;

/**
 * Only these names exist at run time, since types are erased. The loader hook leads `import` here
 * and `loadHost.ts` leads `require` here. A named import that is missing from the list fails
 * before the host runs at all, whereas `require` just yields undefined for it.
 */
export {
  app,
  autoUpdater,
  BrowserWindow,
  desktopCapturer,
  dialog,
  globalShortcut,
  ipcMain,
  Menu,
  Notification,
  nativeImage,
  nativeTheme,
  net,
  powerMonitor,
  protocol,
  safeStorage,
  screen,
  session,
  shell,
  systemPreferences,
  Tray,
  utilityProcess,
};
