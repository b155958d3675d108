// A window's line to the host: a WebSocket on loopback, whose path is a secret that only the bridge's
// world of that window knows. Each document that the window loads connects once.
import { randomUUID } from "node:crypto";
import { once } from "node:events";
import type { AddressInfo } from "node:net";
import { WebSocketServer } from "ws";
import type { Frame as Sender } from "../api/WebContents";
import type { HostServices, PageServices } from "../page/services";
import { type Frame, openWire, type Wire } from "../page/wire";
import { deflating } from "./deflating";
import { gathering } from "./gathering";

export interface Line {
  address: Promise<string>;
  /** To the newest document. What is told between two documents waits for the second. */
  tell: Wire<PageServices>["tell"];
  close(): void;
}

export function openLine(servicesFor: (sender: Sender) => HostServices): Line {
  const path = `/${randomUUID()}`;
  const server = new WebSocketServer({ host: "127.0.0.1", port: 0, path, maxPayload: 0 });
  const held: Frame[] = [];
  /** Writes to the newest document. */
  let newest: ((frame: Frame) => void) | null = null;

  server.on("connection", (socket, request) => {
    // Events and answers share it, so that neither overtakes the other.
    const send = deflating(gathering((frame) => socket.send(frame)));
    newest = send;
    for (const frame of held.splice(0)) send(frame);

    const url = new URL(request.url ?? "", "ws://host").searchParams.get("from") ?? "";
    const services = servicesFor({ url, isDestroyed: () => newest !== send });
    const wire = openWire(send, services);
    socket.binaryType = "arraybuffer";
    socket.on("message", (data, isBinary) =>
      wire.read(isBinary ? (data as ArrayBuffer) : `${data}`),
    );
    // A page that crashes leaves its socket broken, and "close" follows.
    socket.on("error", () => {});
    socket.on("close", () => {
      if (newest === send) newest = null;
    });
  });

  const write = (frame: Frame) => (newest ? newest(frame) : held.push(frame));
  return {
    address: once(server, "listening").then(
      () => `ws://127.0.0.1:${(server.address() as AddressInfo).port}${path}`,
    ),
    tell: openWire<PageServices>(write, {}).tell,
    close() {
      for (const socket of server.clients) socket.removeAllListeners("message").terminate();
      server.close();
    },
  };
}
