import type { joinWorlds } from "./joinWorlds";
import type { Expose, HostServices, PageServices, Presence, Surroundings } from "./services";
import type { Frame, openWire } from "./wire";

export interface Launch {
  /** The host's socket for this window, with its secret. */
  line: string;
  platform: string;
  argv: string[];
  headless: boolean;
}

declare global {
  interface Window {
    /** Only a view's bridge has it. It keeps the order with what the browser tells of the view. */
    tellEmbedder?(message: string): void;
  }
}

type BridgeScript = (require: (name: string) => unknown, process: object) => void;
type Listener = (event: Electron.IpcRendererEvent, ...args: unknown[]) => void;

/**
 * The world in which the bridge script runs, out of the page's reach. It starts before the page's
 * content policy is read, which is why it may open a socket and the page may not.
 */
export function bridgeWorld(
  parts: { joinWorlds: typeof joinWorlds; openWire: typeof openWire },
  { line, platform, argv, headless }: Launch,
  bridgeScript: BridgeScript,
): void {
  const listeners = new Map<string, Listener[]>();
  let presence: Presence = { focused: false, hidden: false };
  let onPresence: ((presence: Presence) => void) | undefined;
  let onViewEvent: PageServices["viewEvent"] | undefined;
  const onCaptureEnd: PageServices["endCapture"][] = [];

  const services: PageServices = {
    receive(channel, args) {
      const event = {} as Electron.IpcRendererEvent;
      for (const listener of listeners.get(channel) ?? []) listener(event, ...args);
    },
    setPresence(next) {
      const before = presence;
      presence = next;
      onPresence?.(next);
      if (next.hidden !== before.hidden) document.dispatchEvent(new Event("visibilitychange"));
      if (next.focused !== before.focused)
        dispatchEvent(new Event(next.focused ? "focus" : "blur"));
    },
    setTitle(title) {
      document.title = title;
    },
    viewEvent: (view, name, details) => onViewEvent?.(view, name, details),
    endCapture(sourceId) {
      for (const listener of onCaptureEnd) listener(sourceId);
    },
  };

  // No script of the page has run yet, so this is the address that the browser loaded.
  const socket = new WebSocket(`${line}?from=${encodeURIComponent(location.href)}`);
  const early: Frame[] = [];
  const host = parts.openWire<HostServices>((frame) => {
    if (socket.readyState === WebSocket.CONNECTING) early.push(frame.slice());
    else socket.send(frame);
  }, services);
  socket.binaryType = "arraybuffer";
  socket.onopen = () => {
    for (const frame of early.splice(0)) socket.send(frame);
  };
  // Each message is read in a task of its own: the page must not find the socket in `window.event`,
  // and what waits for an answer has to run before the next event. Only one such task is posted at a
  // time, or Chromium would queue the next frame behind a whole burst, for up to 100 ms.
  let reading: Promise<void> = Promise.resolve();
  // An empty text says that the next bytes are a long one, deflated.
  let deflated = false;
  socket.onmessage = ({ data }) => {
    for (const part of typeof data === "string" ? data.split("\n") : [data]) {
      const coming = deflated ? inflate(part) : part;
      deflated = part === "";
      if (deflated) continue;
      reading = reading
        .then(() => coming)
        .then((message) => scheduler.postTask(() => host.read(message)))
        .catch(reportError);
    }
  };

  function inflate(bytes: ArrayBuffer): Promise<string> {
    const stream = new Response(bytes).body?.pipeThrough(new DecompressionStream("deflate-raw"));
    return new Response(stream).text();
  }

  addEventListener("load", () => host.tell("loaded", document.title));
  if (!headless) {
    for (const type of ["focus", "blur"]) {
      addEventListener(type, () => host.tell("focusChanged", document.hasFocus()));
    }
  }

  const surroundings: Surroundings = () => ({
    useDevices: (types) => host.ask("useDevices", types),
    captureScreen: (withSound) => host.ask("captureScreen", withSound),
    fetchFromScheme: (request) => host.ask("fetchFromScheme", request),
    openView: (request) => host.ask("openView", request),
    runInView: (view, script) => host.ask("runInView", view, script),
    watchPresence(listener) {
      onPresence = listener;
      listener(presence);
    },
    watchViews(listener) {
      onViewEvent = listener;
    },
    watchCaptures: (listener) => void onCaptureEnd.push(listener),
  });
  const exposeInMainWorld = parts.joinWorlds<Expose>("to-bridge", "to-page", surroundings);

  const ipcRenderer = {
    invoke: (channel: string, ...args: unknown[]) =>
      host.ask("invoke", channel, args).catch(({ message }: Error) => {
        throw new Error(`Error invoking remote method '${channel}': ${message}`);
      }),
    send: (channel: string, ...args: unknown[]) => host.tell("send", channel, args),
    sendToHost: (channel: string, ...args: unknown[]) =>
      window.tellEmbedder?.(JSON.stringify({ channel, args })),
    on(channel: string, listener: Listener) {
      listeners.set(channel, [...(listeners.get(channel) ?? []), listener]);
    },
    removeListener(channel: string, listener: Listener) {
      listeners.set(channel, listeners.get(channel)?.filter((each) => each !== listener) ?? []);
    },
    /** There is no limit here to lift. */
    setMaxListeners() {},
  } satisfies { [Name in keyof Electron.IpcRenderer]?: unknown };

  const contextBridge: Pick<Electron.ContextBridge, "exposeInMainWorld"> = { exposeInMainWorld };

  bridgeScript(
    (name) => {
      if (name !== "electron") throw new Error(`module not found: ${name}`);
      return { contextBridge, ipcRenderer };
    },
    { platform, argv },
  );
}
