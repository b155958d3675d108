// Who can be asked for what, between a window's two worlds and the host's process.
import type { SchemeAnswer, SchemeRequest } from "../api/protocol";
import type { GrantedCapture, MediaType } from "../api/session";
import type { ViewRequest } from "../api/webview";

export interface Presence {
  focused: boolean;
  hidden: boolean;
}

/** What a page can ask of its browser, and Electron leaves to the host. */
export interface Wishes {
  useDevices(types: MediaType[]): Promise<boolean>;
  captureScreen(withSound: boolean): Promise<GrantedCapture | null>;
  fetchFromScheme(request: SchemeRequest): Promise<SchemeAnswer>;
  /** Answers the address at which the view begins, by which it is known from then on. */
  openView(request: ViewRequest): Promise<string | null>;
  runInView(view: string, script: string): Promise<unknown>;
}

/** The host's process, as the bridge's world calls it. */
export interface HostServices extends Wishes {
  invoke(channel: string, args: unknown[]): Promise<unknown>;
  send(channel: string, args: unknown[]): void;
  loaded(title: string): void;
  focusChanged(focused: boolean): void;
}

/** The bridge's world, as the host's process calls it. */
export interface PageServices {
  receive(channel: string, args: unknown[]): void;
  setPresence(presence: Presence): void;
  setTitle(title: string): void;
  viewEvent(view: string, name: string, details: object): void;
  endCapture(sourceId: string): void;
}

/** What the page's world hands the bridge's world: a way to give the page a global. */
export type Expose = (name: string, value: unknown) => void;

/** What the bridge's world hands the page's world. */
export type Surroundings = () => Wishes & {
  /** Tells at once how it is, and then of each change. */
  watchPresence(listener: (presence: Presence) => void): void;
  watchViews(listener: PageServices["viewEvent"]): void;
  watchCaptures(listener: PageServices["endCapture"]): void;
};
