/*
 * Models windows in memory: their state is a plain record, and changes to it are told as events.
 * After construction, every change of state goes through `change`, which refuses a destroyed
 * window, merges the new values, tells `windowList` and then emits show, focus or blur on the
 * window itself. The `windows` set decides which windows are alive: the constructor adds to it and
 * `destroy` takes away. `close` asks the listeners first, while `destroy` does not ask.
 */
import { EventEmitter } from "node:events";
import type { NativeImage } from "./nativeImage";
import { inner, type Offers, passes } from "./offer";
import { onPixels } from "./screen";
import { DESTROYED, destroyPage, WebContents } from "./WebContents";

export interface WindowState {
  title: string;
  visible: boolean;
  focused: boolean;
  minimized: boolean;
  fullScreen: boolean;
  flashing: boolean;
  bounds: Electron.Rectangle;
  focusable: boolean;
  inTaskbar: boolean;
  /** Above others: the level, or null for an ordinary window. */
  onTop: string | null;
  /** The mouse reaches what lies under it. */
  letsMouseThrough: boolean;
  background: string | null;
  /** The colours of the window buttons on Windows. */
  titleBar: Electron.TitleBarOverlayOptions | null;
  /** What lies over its button in the taskbar of Windows. */
  taskbarBadge: { picture: string | null; description: string } | null;
}

interface Events {
  "ready-to-show": [];
  "page-title-updated": [event: Electron.Event, title: string];
  show: [];
  focus: [];
  blur: [];
  "leave-full-screen": [];
  "session-end": [];
  close: [event: Electron.Event];
  closed: [];
}

/**
 * Being in here is what makes a window alive; `isDestroyed` looks nowhere else. The order is that
 * of creation.
 */
const windows = new Set<BrowserWindow>();
let lastId = 0;

/**
 * "added" comes from within the constructor, "changed" after each merge of state, and "emptied"
 * when the last living window has gone.
 */
export const windowList = new EventEmitter<{
  added: [window: BrowserWindow];
  changed: [window: BrowserWindow];
  emptied: [];
}>();

export class BrowserWindow
  extends EventEmitter<Events>
  implements Offers<Electron.BrowserWindow, BrowserWindow, "webContents" | "setOverlayIcon">
{
  static getAllWindows = (): BrowserWindow[] => [...windows];
  static fromWebContents = (page: WebContents): BrowserWindow | null =>
    [...windows].find((window) => window.webContents === page) ?? null;

  readonly id: number = ++lastId;
  readonly [inner]: { options: Electron.BrowserWindowConstructorOptions; state: WindowState };
  /**
   * Made before the body of the constructor runs, so listeners of "added" can already reach it.
   */
  readonly #page = new WebContents(this.id);

  constructor(options: Electron.BrowserWindowConstructorOptions = {}) {
    super();
    const { title = "", backgroundColor = null, titleBarOverlay, show = true } = options;
    const { x = 0, y = 0, width = 800, height = 600 } = options;
    this[inner] = {
      options,
      state: {
        title,
        visible: false,
        focused: false,
        minimized: false,
        fullScreen: false,
        flashing: false,
        bounds: { x, y, width, height },
        focusable: options.focusable ?? true,
        inTaskbar: !options.skipTaskbar,
        onTop: options.alwaysOnTop ? "floating" : null,
        letsMouseThrough: false,
        background: backgroundColor,
        titleBar: typeof titleBarOverlay === "object" ? titleBarOverlay : null,
        taskbarBadge: null,
      },
    };
    windows.add(this);
    // Comes before `show`, so that a listener can subscribe in time: whoever called the
    // constructor has no window yet and misses the "show" and "focus" that it emits.
    windowList.emit("added", this);
    // Just the first finished load counts; a reload does not announce the window again.
    this.#page.once("did-finish-load", () => this.emit("ready-to-show"));
    if (show) this.show();
  }

  /**
   * Throws once the window is destroyed. `destroy` therefore has to use the private field, as it
   * has left the set by then.
   */
  get webContents(): WebContents {
    stateOf(this);
    return this.#page;
  }

  loadURL = (url: string) => this.webContents.loadURL(url);

  isDestroyed = (): boolean => !windows.has(this);
  isVisible = (): boolean => stateOf(this).visible;
  isFocused = (): boolean => stateOf(this).focused;
  isMinimized = (): boolean => stateOf(this).minimized;
  isFullScreen = (): boolean => stateOf(this).fullScreen;

  /**
   * A copy, so that a caller who alters the rectangle does not move the window behind the back of
   * `change`.
   */
  getBounds = (): Electron.Rectangle => ({ ...stateOf(this).bounds });
  /** Its number, as Windows would write it. */
  getNativeWindowHandle(): Buffer {
    // Eight bytes with the lowest first: id 1 becomes 01 followed by seven zero bytes.
    const handle = Buffer.alloc(8);
    handle.writeBigUInt64LE(BigInt(this.id));
    return handle;
  }

  setAlwaysOnTop = (onTop: boolean, level = "floating"): void =>
    change(this, { onTop: onTop ? level : null });
  setIgnoreMouseEvents = (letsMouseThrough: boolean): void => change(this, { letsMouseThrough });
  setSkipTaskbar = (skip: boolean): void => change(this, { inTaskbar: !skip });
  showInactive = (): void => change(this, { visible: true });
  /** Its button in the taskbar goes too, with what lies over it. */
  hide = (): void => change(this, { visible: false, focused: false, taskbarBadge: null });
  minimize = (): void => change(this, { minimized: true, focused: false });
  restore = (): void => change(this, { minimized: false });
  blur = (): void => change(this, { focused: false });
  flashFrame = (flashing: boolean): void => change(this, { flashing });
  setBackgroundColor = (background: string): void => change(this, { background });

  /** On Windows it decides about the taskbar, too. */
  setFocusable = (focusable: boolean): void => change(this, { focusable, inTaskbar: focusable });

  /**
   * Sides that are not named keep their values: a width of 500 on an 800 by 600 window asks for
   * 500 by 600 at the same place. A view that fails to resize is logged, and the new bounds stay
   * in the state.
   */
  setBounds(changes: Partial<Electron.Rectangle>): void {
    const bounds = onPixels({ ...this.getBounds(), ...changes });
    change(this, { bounds });
    this.#page[inner].view?.resize(bounds.width, bounds.height).catch(console.error);
  }

  /**
   * The order matters, since `focus` does nothing for a window that is not visible yet. A
   * minimized window becomes visible but stays without focus.
   */
  show(): void {
    this.showInactive();
    this.focus();
  }

  focus(): void {
    const { visible, minimized, focusable } = stateOf(this);
    if (!visible || minimized || !focusable) return;
    // The others give up the focus first, so two windows never hold it at once and "blur" is heard
    // before "focus".
    for (const other of windows) if (other !== this) other.blur();
    change(this, { focused: true, flashing: false });
  }

  setFullScreen(fullScreen: boolean): void {
    // Has to be read before the change. Turning full screen off when it is off already emits no
    // "leave-full-screen".
    const leaves = this.isFullScreen() && !fullScreen;
    change(this, { fullScreen });
    if (leaves) this.emit("leave-full-screen");
  }

  setTitleBarOverlay(look: Electron.TitleBarOverlayOptions): void {
    const { titleBar } = stateOf(this);
    if (!titleBar) throw new Error("Titlebar overlay is not enabled");
    // Merged over the former look, so giving just a colour keeps the height.
    change(this, { titleBar: { ...titleBar, ...look } });
  }

  setOverlayIcon(image: NativeImage | null, description: string): void {
    // A hidden window has no button to put a badge on, and `hide` clears the one it had.
    if (!this.isVisible()) return;
    change(this, { taskbarBadge: { picture: image?.[inner].path ?? null, description } });
  }

  close(): void {
    // Called for its throw alone: closing a destroyed window is an error, while destroying it
    // again does nothing.
    stateOf(this);
    if (passes((event) => this.emit("close", event))) this.destroy();
  }

  destroy(): void {
    // Leaving the set comes first. Listeners of "closed" thus find the window destroyed, and a
    // second call, even from one of them, ends here.
    if (!windows.delete(this)) return;
    destroyPage(this.#page);
    this.emit("closed");
    if (windows.size === 0) windowList.emit("emptied");
  }
}

/**
 * The guard that the getters and `change` share; reading `inner` directly would go round it.
 */
function stateOf(window: BrowserWindow): WindowState {
  if (window.isDestroyed()) throw new TypeError(DESTROYED);
  return window[inner].state;
}

function change(window: BrowserWindow, changes: Partial<WindowState>): void {
  const state = stateOf(window);
  // Taken before the merge, which overwrites the same object. Hiding a focused window gives
  // "changed" and then "blur"; setting a value to what it was still gives "changed".
  const { visible: wasVisible, focused: wasFocused } = state;
  Object.assign(state, changes);
  windowList.emit("changed", window);
  if (state.visible && !wasVisible) window.emit("show");
  if (state.focused !== wasFocused) window.emit(state.focused ? "focus" : "blur");
}

/** The window takes its page's title, unless the host objects. */
export function offerTitle(window: BrowserWindow, title: string): void {
  if (passes((event) => window.emit("page-title-updated", event, title))) change(window, { title });
}
