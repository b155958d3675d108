import { expect, test } from "vitest";
import type { Call } from "../../bridge/records/Call";
import { until } from "../../tests/until";
import { startWithFriends } from "./testing";
import type { KeptCall } from "./world/calls/call";
import type { Chat } from "./world/chats/chat";
import type { Person } from "./world/people";

const linesOf = ({ messages }: Chat) =>
  messages.flatMap(({ event }) => (event?.type === "call" ? [event.status] : []));

type Scene = Awaited<ReturnType<typeof startWithFriends>>;

/** Each way for a call to end, in a direct chat or a group of three that Ada calls. */
const ENDS: [
  what: string,
  kind: Chat["kind"],
  status: Call["status"],
  go: (scene: Scene, call: KeptCall) => void,
][] = [
  ["is declined", "dm", "declined", ({ server, bo }, call) => server.declineCall(bo, call)],
  ["rings out", "dm", "missed", ({ server }) => server.hurry()],
  ["is given up", "dm", "missed", ({ server, ada }, call) => server.leaveCall(ada, call)],
  [
    "is answered and left",
    "dm",
    "ended",
    ({ server, ada, bo }, call) => {
      server.answerCall(bo, call);
      server.leaveCall(ada, call);
    },
  ],
  [
    "is declined by all",
    "group",
    "declined",
    ({ server, bo, cy }, call) => {
      server.declineCall(bo, call);
      expect(call.status).toBe("ringing");
      server.declineCall(cy, call);
    },
  ],
  [
    "is declined by one and not heard by the other",
    "group",
    "missed",
    ({ server, bo }, call) => {
      server.declineCall(bo, call);
      server.hurry();
    },
  ],
  [
    "goes on without the caller, until the last leaves",
    "group",
    "ended",
    ({ server, ada, bo, cy }, call) => {
      for (const person of [bo, cy]) server.answerCall(person, call);
      for (const person of [ada, bo]) server.leaveCall(person, call);
      expect(call.status).toBe("ongoing");
      server.leaveCall(cy, call);
    },
  ],
];

test.each(ENDS)("a call that %s (%s) ends as %s", async (_, kind, status, go) => {
  const scene = await startWithFriends();
  const { server, ada, bo, cy } = scene;
  const chat = kind === "dm" ? server.directChat(ada, bo) : server.createGroup(ada, [bo, cy]);
  const call = server.startCall(ada, chat);
  go(scene, call);
  expect([call.status, linesOf(chat)]).toEqual([status, [status]]);
});

test("all members hear who is rung and who is in it, and can ring, add and leave", async () => {
  const { server, ada, bo, cy, as, openApp } = await startWithFriends();
  const app = await openApp(bo);
  const chat = server.directChat(ada, bo);
  const call = server.startCall(ada, chat, { video: true });
  const stateOf = (record: Call, { id }: Person) =>
    record.members.find(({ userId }) => userId === id)?.state;
  async function news() {
    const told = (await app.heard()).filter(([name]) => name === "call:updated");
    return told.map(([, { call }]) => call as Call);
  }
  const states = async () =>
    (await news()).map((record) => [ada, bo, cy].map((person) => stateOf(record, person)));

  expect(await news()).toMatchObject([{ video: true, callerId: ada.id, conversationId: chat.id }]);
  server.answerCall(bo, call);
  expect(await states()).toEqual([["joined", "joined", undefined]]);
  expect(await as(cy).call(`POST /calls/${call.id}/leave`)).toBe(404);

  const { conversation } = await as(ada).call(`POST /calls/${call.id}/add`, { userIds: [cy.id] });
  expect(conversation).toMatchObject({ kind: "group", createdBy: ada.id, memberCount: 3 });
  expect(await states()).toEqual([["joined", "joined", "ringing"]]);
  expect(chat.messages.at(-1)?.event).toMatchObject({ type: "callAdd", movedTo: conversation.id });
  expect(await as(cy).call("GET /calls/active")).toMatchObject({
    calls: [{ call: { id: call.id, conversationId: conversation.id } }],
  });

  await as(cy).call(`POST /calls/${call.id}/decline`);
  await as(bo).call(`POST /calls/${call.id}/ring`, { userIds: [cy.id] });
  expect(await states()).toEqual([
    ["joined", "joined", "out"],
    ["joined", "joined", "ringing"],
  ]);
  server.removeMember(ada, server.callIn(conversation).place as Chat, bo);
  expect(await states()).toEqual([["joined", undefined, "ringing"]]);
});

test("who is left alone in a group's call may wait on, or it ends", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const group = server.createGroup(ada, [bo, cy]);
  const call = server.startCall(ada, group, { ring: [bo] });
  server.answerCall(bo, call);
  expect(call.soloEndsAt).toBeNull();
  server.leaveCall(ada, call);
  const first = call.soloEndsAt ?? "";
  await as(bo).call(`POST /calls/${call.id}/stay`);
  expect(Date.parse(call.soloEndsAt ?? "")).toBeGreaterThan(Date.parse(first));
  server.hurry();
  expect(call).toMatchObject({ status: "ended", endReason: "alone" });
});

test("a call's room is closed to those who left, and waits for a line that dropped", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const group = server.createGroup(ada, [bo, cy]);
  const start = { conversationId: group.id, video: false };
  const { call, url, token } = await as(ada).call("POST /calls", start);
  const media = await server.media();
  expect([url, token]).toEqual([media.url, expect.any(String)]);
  expect((await as(bo).call("POST /calls", start)).call).toMatchObject({
    id: call.id,
    status: "ongoing",
  });

  const kept = server.callIn(group);
  const inRoom = () => media.peopleIn(call.id);
  await server.seatInCall(kept, ada, bo, cy);
  expect(inRoom()).toEqual([ada.id, bo.id, cy.id]);
  server.leaveCall(cy, kept);
  server.hurry();
  await until(() => expect(inRoom()).toEqual([ada.id, bo.id]));

  server.callSpans.awayMs = 0;
  media.cut(call.id, bo.id);
  await until(() => expect(kept.soloEndsAt).not.toBeNull());
  server.leaveCall(ada, kept);
  expect(await as(bo).call(`POST /calls/${call.id}/join`)).toBe(409);
  server.hurry();
  await until(() => expect(inRoom()).toEqual([]));
});

test("a voice nebula's call rings nobody and lasts while somebody is in it", async () => {
  const { server, ada, bo, cy, openApp } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  server.addMember(pond, bo);
  const voice = server.addNebula(pond, { name: "Reeds", kind: "voice" });
  const app = await openApp(bo);
  const call = server.joinVoice(ada, pond, voice);
  expect(() => server.joinVoice(cy, pond, voice)).toThrow("isn't there");
  expect(await app.heard()).toMatchObject([
    ["call:updated", { call: { conversationId: voice.id, status: "ongoing" } }],
    ["constellation:voice", { constellationId: pond.id, voice: { userIds: [ada.id] } }],
  ]);

  expect(server.joinVoice(bo, pond, voice)).toBe(call);
  server.leaveCall(ada, call);
  expect(call.status).toBe("ongoing");
  server.leaveCall(bo, call);
  expect(call.status).toBe("ended");
});
