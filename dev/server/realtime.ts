import type { Server as HttpServer } from "node:http";
import { Server, type Socket } from "socket.io";
import type { Person } from "./world/people";
import { updateBodyFor } from "./world/service";
import { findSession, push, socketsOf } from "./world/sessions";
import type { World } from "./world/world";

export interface Handshake {
  /** What the app sent: token, version and features. */
  auth: Record<string, unknown>;
  /** The word that it was refused with; null when it was let in. */
  refused: string | null;
}

/** Something that an app sent on its socket. */
export interface Heard {
  username: string;
  event: string;
  payload: unknown;
}

export function createRealtime(world: World) {
  const io = new Server({ transports: ["websocket"], serveClient: false });
  const handshakes: Handshake[] = [];
  const heard: Heard[] = [];
  let refusal = { word: "", times: 0 };

  const sessionOf = ({ handshake }: Socket) => findSession(world, handshake.auth.token);

  function refusalOf(socket: Socket): string | null {
    if (refusal.times > 0) {
      refusal.times -= 1;
      return refusal.word;
    }
    const { version, features } = socket.handshake.auth;
    if (world.pause) return "paused";
    if (updateBodyFor(world, version)) return "update_required";
    if (!sessionOf(socket)) return "unauthorized";
    return Array.isArray(features) ? null : "invalid";
  }

  io.use((socket, next) => {
    const refused = refusalOf(socket);
    handshakes.push({ auth: socket.handshake.auth, refused });
    next(refused === null ? undefined : new Error(refused));
  });

  io.on("connection", (socket) => {
    const session = sessionOf(socket);
    if (!session) return void socket.disconnect(true);
    world.sockets.set(socket, session);
    socket.on("disconnect", () => world.sockets.delete(socket));
    socket.onAny((event: string, payload: unknown) => {
      heard.push({ username: session.person.username, event, payload });
    });
  });

  const controls = {
    /** Every handshake so far, oldest first. */
    handshakes,

    /** All that apps sent on their sockets, oldest first. */
    heard,

    /** How many sockets the person has open. */
    socketCount: (person: Person) => socketsOf(world, person).length,

    /** Sends any event, well formed or not, to the person's open sockets. */
    push: (person: Person, event: string, payload?: unknown) => push(world, person, event, payload),

    /** The line drops under every socket. Sessions go on, so apps may connect again. */
    dropSockets(): void {
      for (const socket of world.sockets.keys()) socket.conn.close();
    },

    /** Refuses the next handshakes with this word; the returned function ends that early. */
    refuseHandshakes(word: string, times = 1): () => void {
      const own = { word, times };
      refusal = own;
      return () => {
        own.times = 0;
      };
    },
  };

  return { attach: (http: HttpServer) => void io.attach(http), controls };
}
