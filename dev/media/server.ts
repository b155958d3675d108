// Stands in for the media service: the app's own media client meets here, and each hears and sees
// the others.
import { createServer, type IncomingMessage } from "node:http";
import type { AddressInfo } from "node:net";
import type { Duplex } from "node:stream";
import { DisconnectReason } from "@livekit/protocol";
import { WebSocketServer } from "ws";
import { letIn } from "./browser";
import type { MediaOptions, MediaServer } from "./MediaServer";
import { createRoom, type Room } from "./room";
import { seatAt, seatWithMicrophone } from "./seats";
import { COME_ANEW, encode, leaveWith } from "./signals";
import { stillScreen } from "./still";
import { readToken } from "./token";

const ANY_HOST = "http://localhost";
const NOT_FOUND = "HTTP/1.1 404 Not Found\r\nConnection: close\r\n\r\n";

function askedFor(request: IncomingMessage) {
  const path = request.url ?? "";
  // A request carries only a path, so a host is needed to parse it. A path that can't be parsed
  // counts as "/", which ends in a 404 instead of an exception.
  const { pathname, searchParams } = new URL(URL.canParse(path, ANY_HOST) ? path : "/", ANY_HOST);
  return { pathname, searchParams, seat: readToken(searchParams.get("access_token") ?? "") };
}

/** Port 0 takes any free one. */
export async function startMedia({
  port = 0,
  onEntered,
  onLeft,
}: MediaOptions = {}): Promise<MediaServer> {
  const rooms = new Map<string, Room>();
  let refused: readonly string[] = [];

  // Rooms come into being when first asked for.
  function roomNamed(name: string): Room {
    const known = rooms.get(name);
    if (known) return known;
    const room = createRoom(name, {
      onEntered: (identity) => onEntered?.(name, identity),
      onLeft(identity) {
        // The member is already out of the set here, so 0 means that the last one has gone. A
        // replaced member isn't reported, so a room isn't dropped in the middle of a change of
        // lines.
        if (room.members.size === 0) rooms.delete(name);
        onLeft?.(name, identity);
      },
    });
    rooms.set(name, room);
    return room;
  }
  function leave(name: string, identity: string, reason?: DisconnectReason): void {
    const room = rooms.get(name);
    const member = room?.find(identity);
    // Compared with undefined because 0 is a reason too. Without a reason there is no last word,
    // and the line is simply cut.
    if (member) room?.leave(member, reason === undefined ? undefined : leaveWith({ reason }));
  }

  const isRefused = (request: IncomingMessage) =>
    refused.includes(askedFor(request).seat?.identity ?? "");

  // The client tries newer paths first, and takes the one that is served when it reads a 404.
  const http = createServer((request, response) => {
    // No answer at all, not even a 404, so that it looks like a missing network.
    if (isRefused(request)) return void request.destroy();
    response.writeHead(404, { "Access-Control-Allow-Origin": "*" }).end();
  });

  const lines = new WebSocketServer({ noServer: true });
  http.on("upgrade", (request: IncomingMessage, socket: Duplex, head: Buffer) => {
    // Until the line is handed over nobody else listens, and a connection reset would end the
    // process.
    socket.on("error", () => {});
    const { pathname, searchParams, seat } = askedFor(request);
    if (isRefused(request)) return void socket.destroy();
    if (pathname !== "/rtc" || !seat) return void socket.end(NOT_FOUND);
    lines.handleUpgrade(request, socket, head, (line) => {
      // Members leave together with their line, so there is nothing to take up again, and the
      // client is told so before any room is touched.
      if (searchParams.get("reconnect") === "1") {
        line.on("error", () => {});
        line.send(encode(COME_ANEW));
        return line.close();
      }
      letIn(roomNamed(seat.room), seat, line, searchParams.get("auto_subscribe") !== "0");
    });
  });

  await new Promise<void>((resolve, reject) => {
    // A port that is already taken rejects the start.
    http.once("error", reject).listen(port, "127.0.0.1", resolve);
  });
  const { port: ownPort } = http.address() as AddressInfo;

  return {
    url: `ws://127.0.0.1:${ownPort}`,
    peopleIn: (name) => Array.from(rooms.get(name)?.members ?? [], ({ identity }) => identity),
    remove: (name, identity) => leave(name, identity, DisconnectReason.PARTICIPANT_REMOVED),
    mute(name, identity) {
      const room = rooms.get(name);
      const member = room?.find(identity);
      if (member) room?.silence(member);
    },
    end(name) {
      // Each call deletes from the set that is being walked, which a Set allows: the rest are
      // still visited.
      for (const { identity } of rooms.get(name)?.members ?? [])
        leave(name, identity, DisconnectReason.ROOM_DELETED);
    },
    drop: (name, identity) => leave(name, identity, DisconnectReason.SERVER_SHUTDOWN),
    cut: (name, identity) => leave(name, identity),
    refuse(identities) {
      refused = identities;
    },
    seat: (seat) => roomNamed(seat.room).enter(seatWithMicrophone(seat)),
    seatWithScreen(seat) {
      const [room, member] = [roomNamed(seat.room), seatAt(seat)];
      const { publication, source } = stillScreen();
      member.published.set(publication.info.sid, publication);
      // Entering comes first, since it shows nobody the newcomer's tracks; `publish` then opens
      // the screen to those already here.
      room.enter(member);
      room.publish(member, publication, source);
    },
    speak: (name, identities) => rooms.get(name)?.speak(identities),

    async close() {
      // The rooms read this variable at each call, so from here on nobody is reported as having
      // left.
      onLeft = undefined;
      for (const room of rooms.values()) for (const member of room.members) room.leave(member);
      // These are lines that are still closing, such as those sent away with a last word.
      for (const line of lines.clients) line.terminate();
      // The server stops listening first, so that no new connection slips in, but its callback
      // waits for the open ones. They are ended next, and only then is it awaited.
      const closed = new Promise((resolve) => http.close(resolve));
      http.closeAllConnections();
      await closed;
    },
  };
}
