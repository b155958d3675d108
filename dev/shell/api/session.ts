/*
 * Plays the browser's side of a session. The host sets its handlers on a Session, and the
 * functions further down put a page's questions about permissions, requests, downloads and
 * captures to the session of that page. Where the host answers by callback, they return a promise,
 * which stays pending for as long as the answer does. Defaults answer until the host sets its own
 * handlers, and granted captures are listed for all sessions together.
 */
import { EventEmitter } from "node:events";
import { capturable } from "./desktopCapturer";
import { inner, type Offers, passes } from "./offer";
import type { Frame, WebContents } from "./WebContents";

type RealRequestHandler = Parameters<Electron.Session["setPermissionRequestHandler"]>[0];
/**
 * Electron also accepts null for the handler, and only a function has parameters to take.
 */
type RequestArguments = Parameters<NonNullable<RealRequestHandler>>;

export type Permission = RequestArguments[1];
export type MediaType = "audio" | "video";

export interface CaptureRequest {
  frame: Frame | null;
  audioRequested: boolean;
}

interface Handlers {
  request(
    page: WebContents,
    permission: Permission,
    answer: (granted: boolean) => void,
    details: RequestArguments[3],
  ): void;
  check(
    page: WebContents | null,
    permission: Permission,
    origin: string,
    details: Electron.PermissionCheckHandlerHandlerDetails,
  ): boolean;
  capture(request: CaptureRequest, answer: (streams: Electron.Streams | null) => void): void;
}

type RequestListener = (
  details: Pick<Electron.OnBeforeRequestListenerDetails, "url">,
  answer: (response: Pick<Electron.CallbackResponse, "cancel">) => void,
) => void;

class WebRequest implements Offers<Electron.WebRequest, WebRequest, "onBeforeRequest"> {
  /**
   * Until the host listens, no address is watched, and the empty answer has no `cancel`, which
   * mayRequest takes as leave to go on.
   */
  readonly [inner] = {
    urls: [] as string[],
    listener: ((_details, answer) => answer({})) as RequestListener,
  };

  /** Like Electron, it forgets the listener before. */
  onBeforeRequest({ urls }: { urls: string[] }, listener: RequestListener): void {
    // Both are replaced together, so the patterns always belong to the listener that answers.
    Object.assign(this[inner], { urls, listener });
  }
}

export type DownloadItem = Pick<Electron.DownloadItem, "getURL" | "getInitiatorOrigin">;

type TakesStandIns = (keyof Electron.Session & `set${string}Handler`) | "webRequest";

export class Session
  extends EventEmitter<{ "will-download": [event: Electron.Event, item: DownloadItem] }>
  implements Offers<Electron.Session, Session, TakesStandIns>
{
  readonly webRequest = new WebRequest();

  /** Like Electron, it grants everything but the screen until the host has its say. */
  readonly [inner]: Handlers = {
    request: (_page, _permission, answer) => answer(true),
    check: () => true,
    capture: (_request, answer) => answer(null),
  };

  setPermissionRequestHandler(handler: Handlers["request"]): void {
    this[inner].request = handler;
  }

  setPermissionCheckHandler(handler: Handlers["check"]): void {
    this[inner].check = handler;
  }

  setDisplayMediaRequestHandler(handler: Handlers["capture"]): void {
    this[inner].capture = handler;
  }
}

const partitions = new Map<string, Session>();

export const session = {
  defaultSession: new Session(),
  fromPartition(name: string): Session {
    // One name gives the same session each time, so handlers set through one call also hold for
    // the next. The default session is not in the map, and no name leads to it.
    const known = partitions.get(name) ?? new Session();
    partitions.set(name, known);
    return known;
  },
} satisfies {
  [Name in keyof typeof Electron.Session]?: unknown;
};

/** The patterns of the addresses that the host wants to be asked about. */
export const watchedUrls = (page: WebContents): string[] => page.session.webRequest[inner].urls;

/** For an address that fits one of those patterns. */
export const mayRequest = (page: WebContents, url: string): Promise<boolean> =>
  new Promise((settle) =>
    page.session.webRequest[inner].listener({ url }, ({ cancel }) => settle(!cancel)),
  );

/** The origin is that of the frame that began it, as the browser writes it: "file://", for one. */
export function mayDownload(page: WebContents, url: string, initiatorOrigin: string): boolean {
  const item = { getURL: () => url, getInitiatorOrigin: () => initiatorOrigin };
  // The verdict is read as soon as the listeners return, so one that calls preventDefault after an
  // await comes too late. Without listeners the download passes.
  return passes((event) => page.session.emit("will-download", event, item));
}

export function requestPermission(
  page: WebContents,
  requestingUrl: string,
  permission: Permission,
  mediaTypes?: MediaType[],
): Promise<boolean> {
  // The key `mediaTypes` is left out, not undefined, when none are given. Every request counts as
  // coming from the main frame.
  const details = { requestingUrl, isMainFrame: true, ...(mediaTypes && { mediaTypes }) };
  return new Promise((answer) => page.session[inner].request(page, permission, answer, details));
}

export function checkPermission(page: WebContents, requestingUrl: string, permission: Permission) {
  const { origin } = new URL(requestingUrl);
  return page.session[inner].check(page, permission, origin, { requestingUrl, isMainFrame: true });
}

/**
 * In the order in which they were granted; requestCapture only ever adds to it.
 */
export const grantedCaptures: { name: string; sound: boolean }[] = [];

/** Tells of a screen or window that is gone while it may be captured. */
export const capturing = new EventEmitter<{ ended: [sourceId: string] }>();

export interface GrantedCapture {
  sourceId: string;
  /** A data address; empty when there is none. */
  picture: string;
  sound: boolean;
}

export async function requestCapture(
  page: WebContents,
  request: CaptureRequest,
): Promise<GrantedCapture | null> {
  const streams = await new Promise<Electron.Streams | null>((answer) =>
    page.session[inner].capture(request, answer),
  );
  // Sound alone is no capture: streams without video count as a refusal, like null, and are not
  // listed.
  if (!streams?.video) return null;
  const { id, name } = streams.video as Electron.Video;
  const sound = streams.audio !== undefined;
  grantedCaptures.push({ name, sound });
  // The host's answer is read only for id and name, so the picture is looked up in the present
  // list. A source that is no longer there is still granted, with an empty picture.
  const source = capturable.sources?.find((each) => each.id === id);
  return { sourceId: id, picture: source?.thumbnail ?? "", sound };
}
