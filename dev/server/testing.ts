// For the tests of the server itself: people who reach it as an app does, by HTTP and by socket.
import { io } from "socket.io-client";
import { onTestFinished } from "vitest";
import { type Server, startServer } from "./server";
import type { Person } from "./world/people";

const VERSION = "1.10.0";
const MARK = "caught-up";

function callerFor(server: Server, token: string) {
  function send(line: string, body?: object, headers = {}) {
    const [method, path] = line.split(" ");
    const isBytes = Buffer.isBuffer(body);
    return fetch(server.origin + path, {
      method,
      headers: {
        Authorization: `Bearer ${token}`,
        "X-Nimbro-Version": VERSION,
        "Content-Type": isBytes ? "application/octet-stream" : "application/json",
        ...headers,
      },
      body: isBytes ? new Uint8Array(body) : JSON.stringify(body),
    });
  }
  /** The answer's body; of a failure, its status alone. */
  async function call(line: string, body?: object) {
    const response = await send(line, body);
    return response.ok ? response.json().catch(() => null) : response.status;
  }
  return { send, call };
}

async function openApp(server: Server, person: Person) {
  const token = server.signIn(person);
  const auth = { token, version: VERSION, features: [] };
  const socket = io(server.origin, { transports: ["websocket"], reconnection: false, auth });
  onTestFinished(() => void socket.close());
  const events: [name: string, payload: Record<string, unknown>][] = [];
  socket.onAny((name, payload) => name !== MARK && events.push([name, payload]));
  const next = (name: string) => new Promise<void>((resolve) => socket.once(name, resolve));
  await next("connect");

  /** All that was sent to this app since it last asked. */
  async function heard() {
    server.push(person, MARK);
    await next(MARK);
    return events.splice(0);
  }
  const heardNames = async () => (await heard()).map(([name]) => name);
  return { ...callerFor(server, token), socket, heard, heardNames };
}

/** Ada is friends with Bo and Cy, who do not know each other. */
export async function startWithFriends() {
  const server = await startServer();
  onTestFinished(server.close);
  const add = (username: string) => server.addPerson({ username });
  const [ada, bo, cy] = [add("ada"), add("bo"), add("cy")];
  server.befriend(ada, bo, cy);
  return {
    server,
    ada,
    bo,
    cy,
    as: (person: Person) => callerFor(server, server.signIn(person)),
    openApp: (person: Person) => openApp(server, person),
  };
}

/** Ada owns "Pond", Bo is a keeper there who may do that much, and Cy is a plain member. */
export async function startWithKeeper(...permissions: string[]) {
  const friends = await startWithFriends();
  const { server, ada, bo, cy } = friends;
  const pond = server.createConstellation(ada, { name: "Pond" });
  const keeper = server.addRole(pond, { name: "Keeper", permissions });
  const general = server.addNebula(pond, { name: "general" });
  server.addMember(pond, bo, "Keeper");
  server.addMember(pond, cy);
  return { ...friends, pond, keeper, general, path: `/constellations/${pond.id}` };
}
