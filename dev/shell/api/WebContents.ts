/*
 * Models the page of a window: its address, loading state and events, with an optional view that
 * does the showing. `loadURL` starts a load and hands it to the view; without one it finishes the
 * load itself. The functions below the class change the state and emit the events for loads,
 * crashes and destruction, and put navigations and new windows to the host. They work on the state
 * directly, while most methods go through a getter that refuses a destroyed page.
 */
import { EventEmitter } from "node:events";
import { inner, newEvent, type Offers } from "./offer";
import { records } from "./records";
import { type Session, session } from "./session";

/** What shows a page. In unit tests there is none, and a load is over as soon as it is awaited. */
export interface View {
  load(url: string): Promise<void>;
  send(channel: string, args: unknown[]): void;
  run(script: string): Promise<unknown>;
  stop(): void;
  zoom(factor: number): void;
  resize(width: number, height: number): Promise<void>;
  crash(): void;
}

export type Frame = Pick<Electron.WebFrameMain, "url" | "isDestroyed">;

type OpenHandler = (details: Electron.HandlerDetails) => { action: "deny" };

type Navigation = Electron.Event<{ url: string; isMainFrame: boolean; isSameDocument: boolean }>;

interface Events {
  "did-start-navigation": [navigation: Navigation];
  "will-navigate": [navigation: Navigation];
  "did-navigate": [event: Electron.Event, url: string];
  "will-redirect": [navigation: Navigation];
  "did-finish-load": [];
  "before-input-event": [event: Electron.Event, input: Electron.Input];
  "will-attach-webview": [
    event: Electron.Event,
    preferences: Electron.WebPreferences,
    request: Record<string, string>,
  ];
  "did-attach-webview": [event: Electron.Event, view: WebContents];
  "render-process-gone": [event: Electron.Event, details: Electron.RenderProcessGoneDetails];
  destroyed: [];
}

const { defaultSession } = session;

export const DESTROYED = "Object has been destroyed";

export class WebContents
  extends EventEmitter<Events>
  implements Offers<Electron.WebContents, WebContents, "session" | "setWindowOpenHandler">
{
  readonly [inner] = {
    url: "",
    loading: false,
    crashed: false,
    destroyed: false,
    zoom: 1,
    devTools: false,
    view: null as View | null,
    openHandler: null as OpenHandler | null,
  };

  /** A page has the id of its window. */
  constructor(
    readonly id: number,
    readonly session: Session = defaultSession,
  ) {
    super();
  }

  /**
   * Throws after destruction, so methods reading through it need no check of their own.
   * `isDestroyed` goes past it, since it has to answer then too.
   */
  get #state() {
    if (this[inner].destroyed) throw new TypeError(DESTROYED);
    return this[inner];
  }

  isDestroyed = () => this[inner].destroyed;
  isLoading = () => this.#state.loading;
  isCrashed = () => this.#state.crashed;
  getURL = () => this.#state.url;

  async loadURL(url: string): Promise<void> {
    // Read first, so that a destroyed page rejects before any event goes out.
    const { view } = this.#state;
    startLoading(this, url);
    // Without a view this still waits for a microtask, so a caller can subscribe to
    // "did-finish-load" right after the call and not miss it. With a view, `finishLoading` has to
    // be called from elsewhere.
    await view?.load(url);
    if (!view) finishLoading(this);
  }

  reload(): void {
    // A destroyed page throws here at once, from `getURL`; a load that fails later is just logged.
    this.loadURL(this.getURL()).catch(console.error);
  }

  stop(): void {
    // Ends the loading state without a "did-finish-load".
    this.#state.loading = false;
    this.#state.view?.stop();
  }

  /** Only noted: a Chromium window has its own key for them. */
  toggleDevTools(): void {
    this.#state.devTools = !this.#state.devTools;
  }

  /**
   * The record holds a clone, so later changes to the arguments do not alter it. While records are
   * kept, arguments that cannot be cloned, such as functions, make this throw after the view has
   * had them.
   */
  send(channel: string, ...args: unknown[]): void {
    this.#state.view?.send(channel, args);
    if (records.kept)
      records.sent.push({ windowId: this.id, channel, args: structuredClone(args) });
  }

  /**
   * Gives undefined without a view. Being async, it turns the error of a destroyed page into a
   * rejection.
   */
  async executeJavaScript(script: string): Promise<unknown> {
    return this.#state.view?.run(script);
  }

  setZoomFactor(factor: number): void {
    this.#state.zoom = factor;
    this.#state.view?.zoom(factor);
  }

  setWindowOpenHandler(handler: OpenHandler): void {
    this.#state.openHandler = handler;
  }
}

export function startLoading(page: WebContents, url: string): void {
  // The state changes before the events, so their listeners already see the new address, and a
  // crash is forgotten. Both events come at the start of a load.
  Object.assign(page[inner], { url, loading: true, crashed: false });
  page.emit("did-start-navigation", newEvent({ url, isMainFrame: true, isSameDocument: false }));
  page.emit("did-navigate", newEvent(), url);
}

export function finishLoading(page: WebContents): void {
  // The window may have been destroyed while the load was awaited.
  if (page.isDestroyed()) return;
  page[inner].loading = false;
  page.emit("did-finish-load");
}

/** Whether the host lets the page go to an address of its own accord. */
export function mayNavigate(page: WebContents, url: string, { redirect = false } = {}): boolean {
  // Listeners run during `emit`, so a refusal has to come synchronously; one made after an await
  // is too late.
  const event = newEvent({ url, isMainFrame: true, isSameDocument: false });
  page.emit(redirect ? "will-redirect" : "will-navigate", event);
  return !event.defaultPrevented;
}

/**
 * Without a handler nothing happens. Its answer is not looked at, as its type allows nothing but a
 * denial.
 */
export function askForWindow(page: WebContents, url: string): void {
  page[inner].openHandler?.({
    url,
    frameName: "",
    features: "",
    disposition: "foreground-tab",
    referrer: { url: "", policy: "default" },
  });
}

export function destroyPage(page: WebContents): void {
  // Set before the event, so that listeners find the page destroyed.
  page[inner].destroyed = true;
  page.emit("destroyed");
}

export function losePage(page: WebContents): void {
  // The page counts as crashed until the next `startLoading`.
  Object.assign(page[inner], { loading: false, crashed: true });
  page.emit("render-process-gone", newEvent(), { reason: "crashed", exitCode: 1 });
}
