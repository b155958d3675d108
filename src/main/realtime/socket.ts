import { io, type Socket } from "socket.io-client";
import { isRecord } from "../../../bridge/checks";
import { forward } from "../basics/events";
import { APP_VERSION } from "../server/http";
import { notePaused, pausedFrom, waitForService } from "../server/pause";
import { noteUpdateRequired } from "../server/updateRequired";
import { cleanEvent } from "./checkers/cleanEvent";

/** The server sends a connection only the events and fields that these words ask for. */
const FEATURES = ["constellations", "callMove", "watchSites", "watchKick", "campfire"];
const RECONNECT_DELAY_MAX_MS = 10_000;
const RETRY_AFTER_REFUSAL_MS = 5_000;

type RemoteActivityHandler = (change: Record<string, unknown>) => void;

let socket: Socket | null = null;
/** Set while the host, and not the socket's client, waits to connect again. */
let cancelRetry: (() => void) | null = null;
let idle = false;
let activity: string | null = null;
let remoteActivity: RemoteActivityHandler | null = null;

/** Replaces any open socket. `onUnauthorized` runs when the server ends the session. */
export function connectRealtime(origin: string, token: string, onUnauthorized: () => void): void {
  disconnectRealtime();
  const features = remoteActivity ? [...FEATURES, "activityRemote"] : FEATURES;
  socket = io(origin, {
    auth: { token, version: APP_VERSION, features },
    transports: ["websocket"],
    reconnectionDelayMax: RECONNECT_DELAY_MAX_MS,
    forceNew: true,
  });
  listen(socket, onUnauthorized);
}

/** Closes the socket for good, without a word to the pages. */
export function disconnectRealtime(): void {
  cancelRetry?.();
  socket?.off().offAny().disconnect();
  socket = null;
}

/** Drops the line, which may be dead without anybody knowing, and connects without any wait. */
export function reconnectRealtime(): void {
  cancelRetry?.();
  socket?.disconnect().connect();
}

function listen(line: Socket, onUnauthorized: () => void): void {
  function expire() {
    disconnectRealtime();
    onUnauthorized();
    forward({ type: "session:expired" });
  }

  function requireUpdate(body?: unknown) {
    disconnectRealtime();
    noteUpdateRequired(body);
  }

  line.on("connect", () => {
    forward({ type: "connection", connected: true });
    if (idle) line.emit("idle", true);
    if (activity !== null) line.emit("activity", { name: activity });
  });

  line.on("disconnect", (reason) => {
    if (reason === "io server disconnect") expire();
    else forward({ type: "connection", connected: false });
  });

  line.on("connect_error", ({ message }) => {
    // The client tries again by itself when the server was not reached, but not once it was refused.
    if (line.active) return;
    if (message === "unauthorized") expire();
    else if (message === "update_required") requireUpdate();
    else {
      const timer = setTimeout(reconnectRealtime, RETRY_AFTER_REFUSAL_MS);
      cancelRetry = () => clearTimeout(timer);
    }
  });

  line.on("app:update-required", requireUpdate);

  line.on("server:paused", (body: unknown) => {
    if (pausedFrom(body)) {
      disconnectRealtime();
      notePaused(body);
    } else {
      // No paused screen, so no reload will go live again: to the pages this is a dropped line.
      line.disconnect();
      cancelRetry = waitForService(reconnectRealtime);
    }
  });

  line.on("activity:remote", (change: unknown) => {
    if (isRecord(change)) remoteActivity?.(change);
  });

  line.onAny(passOn);
}

/** An event that can't be copied to a page costs nothing but itself. */
function passOn(name: string, payload: unknown): void {
  try {
    const event = cleanEvent(name, payload);
    if (event) forward(event);
  } catch (error) {
    console.error(`The event "${name}" was dropped:`, error);
  }
}

/** Lets the user's phone change what this computer shares. Set it before the first connection. */
export function onRemoteActivity(handler: RemoteActivityHandler): void {
  remoteActivity = handler;
}

export function setIdle(flag: boolean): void {
  if (flag === idle) return;
  idle = flag;
  dropQueued("idle");
  socket?.emit("idle", flag);
}

/** The game that friends may see, or null for none. */
export function shareActivity(name: string | null): void {
  activity = name;
  dropQueued("activity");
  if (socket?.connected) socket.emit("activity", { name });
}

/**
 * Never queued: after a gap it would show somebody typing who stopped long ago. Being volatile is
 * not enough for that, since the client takes a line that the other side closed for writable.
 */
export function sendTyping(conversationId: string): void {
  if (socket?.connected) socket.volatile.emit("typing", { conversationId });
}

export function sendCampfireMove(tokenId: string, x: number, y: number): void {
  if (socket?.connected) socket.emit("campfire:move", { tokenId, x, y });
}

/** The client delivers what it queued while offline; of a state, only the newest word is true. */
function dropQueued(name: string): void {
  if (socket) socket.sendBuffer = socket.sendBuffer.filter(({ data }) => data[0] !== name);
}
