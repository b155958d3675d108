// The two ways in which the server's player page can lie in this one.
import { marked, type PlayerCommand } from "./messages";

export interface PlayerConnection {
  send: (command: PlayerCommand) => void;
  end: () => void;
}

type Hear = (message: unknown) => void;

export function connectFrame(frame: HTMLIFrameElement, url: string, hear: Hear): PlayerConnection {
  const { origin } = new URL(url);
  function onMessage({ origin: from, source, data }: MessageEvent): void {
    if (from === origin && source === frame.contentWindow) hear(data);
  }
  window.addEventListener("message", onMessage);
  return {
    send: (command) => frame.contentWindow?.postMessage(marked(command), origin),
    end: () => window.removeEventListener("message", onMessage),
  };
}

interface ViewEvents {
  "dom-ready": Event;
  "ipc-message": Event & { channel: string; args: unknown[] };
  "did-fail-load": Event & { isMainFrame: boolean; errorCode: number };
}

type Listen = <Name extends keyof ViewEvents>(
  name: Name,
  listener: (event: ViewEvents[Name]) => void,
) => void;

/** Electron's element for a page of its own, as far as it is used here. */
export type EmbeddedView = HTMLElement & {
  executeJavaScript: (code: string) => Promise<unknown>;
  addEventListener: Listen;
  removeEventListener: Listen;
};

const WAITING_MAX = 20;
/** A load that was called off, as the host does when the page tries to go elsewhere. */
const ABORTED = -3;
const NOT_LOADED = { nimbro: "watch", ev: "error", code: "noload" };

/** Some sites play only in a view of their own, which is no frame of this page. */
export function connectView(view: EmbeddedView, hear: Hear): PlayerConnection {
  let isThere = false;
  let waiting: PlayerCommand[] = [];

  /** A page that has crashed, or has no such function, hears nothing. */
  async function run(command: PlayerCommand): Promise<void> {
    const message = JSON.stringify(marked(command));
    try {
      await view.executeJavaScript(`void window.nimbroWatch?.(${message})`);
    } catch {
      // It will say "loaded" when it is back.
    }
  }
  function send(command: PlayerCommand): void {
    if (isThere) void run(command);
    else waiting = [...waiting, command].slice(-WAITING_MAX);
  }

  // From then on Electron itself holds commands back while the page loads anew.
  function onThere(): void {
    isThere = true;
    const held = waiting;
    waiting = [];
    held.forEach(send);
  }
  function onMessage({ channel, args }: ViewEvents["ipc-message"]): void {
    if (channel === "watch") hear(args[0]);
  }
  function onFailure({ isMainFrame, errorCode }: ViewEvents["did-fail-load"]): void {
    if (isMainFrame && errorCode !== ABORTED) hear(NOT_LOADED);
  }
  view.addEventListener("dom-ready", onThere);
  view.addEventListener("ipc-message", onMessage);
  view.addEventListener("did-fail-load", onFailure);
  return {
    send,
    end(): void {
      view.removeEventListener("dom-ready", onThere);
      view.removeEventListener("ipc-message", onMessage);
      view.removeEventListener("did-fail-load", onFailure);
    },
  };
}
