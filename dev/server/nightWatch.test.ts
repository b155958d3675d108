import { expect, test } from "vitest";
import type { ModQueueItem } from "../../bridge/records/constellations/NightWatch";
import { startWithKeeper } from "./testing";
import { DAY_MS, iso } from "./world/clock";

async function startInPond() {
  const { general, ...rest } = await startWithKeeper("deleteMessages", "timeoutKick");
  return { ...rest, chat: general.chat };
}

test("reports of one message are one item, decided once by somebody who may", async () => {
  const { server, ada, bo, cy, pond, chat, path, as } = await startInPond();
  const dee = server.addPerson({ username: "dee" });
  server.addMember(pond, dee);
  const { call } = as(bo);
  const said = server.say(dee, chat, "Buy my newts");
  const queue = async (): Promise<ModQueueItem[]> => (await call(`GET ${path}/watch`)).queue;
  for (const person of [ada, cy, cy])
    await as(person).call("POST /reports", { messageId: said.id, reason: "sexual" });
  const [item] = await queue();
  expect([item, (await queue()).length]).toMatchObject([
    { kind: "report", reason: "nsfw", reportCount: 2, excerpt: said.body, messageLive: true },
    1,
  ]);

  const way = `POST ${path}/reports/${item?.id}`;
  expect(await as(cy).call(`GET ${path}/watch`)).toBe(403);
  expect(await as(cy).call(`${way}/resolve`, { action: "dismiss" })).toBe(403);
  await call(`${way}/assign`);
  expect(await queue()).toMatchObject([{ assignedTo: { id: bo.id } }]);
  const decision = { action: "delete_timeout", length: "1h" };
  expect(await call(`${way}/resolve`, decision)).toBe(null);
  expect(await call(`${way}/resolve`, decision)).toBe(404);
  expect(await call(`GET ${path}/watch`)).toMatchObject({ counts: { reports: 0, timedOut: 1 } });
  expect(said.deleted).toBe(true);

  // The owner's words stay: neither is done.
  server.report(cy, { messageId: server.say(ada, chat, "Ribbit").id, reason: "spam" });
  const [about] = await queue();
  expect(await call(`POST ${path}/reports/${about?.id}/resolve`, decision)).toBe(403);
  expect(await queue()).toHaveLength(1);
});

test("young accounts in a crowd pause the joins, and all who came with them wait for a look", async () => {
  const { server, bo, cy, pond, chat, path, as, openApp } = await startInPond();
  const { call, heard } = await openApp(bo);
  const crowd = server.addPeople(20);
  const [innocent, spammer, quiet] = crowd;
  if (!innocent || !spammer || !quiet) throw new Error("Nobody came");
  for (const person of crowd.slice(0, 5)) person.joinedAt = iso(Date.now() - 99 * DAY_MS);
  for (const person of crowd) server.joinConstellation(person, pond.id);
  const raid = { joins: 20, newAccounts: 15, seconds: 60 };
  expect(await heard()).toContainEqual([
    "constellation:raid",
    expect.objectContaining({ constellationId: pond.id, ...raid }),
  ]);
  const late = server.addPerson({ username: "late" });
  expect(() => server.joinConstellation(late, pond.id)).toThrow("Nobody can join right now");

  const isHeld = async (person = innocent) =>
    (await as(person).call(`GET ${path}`)).constellation.me.raidHold;
  expect([await isHeld(), await isHeld(cy)]).toEqual([true, false]);
  const hello = server.say(innocent, chat, "Hello, I like ponds");
  server.say(spammer, chat, "Free newts");
  server.say(quiet, chat, "Ahem");
  expect(await call(`GET ${path}/watch`)).toMatchObject({
    counts: { held: 3 },
    raid: { heldJoiners: 20, raidAt: expect.any(String), pausedUntil: expect.any(String) },
  });

  await call(`POST ${path}/automod/held/${hello.id}/release`);
  expect([await isHeld(), chat.messages.at(-1)]).toEqual([false, hello]);
  // A list from before that: who was let talk meanwhile stays.
  await call(`POST ${path}/raid/kick`, { userIds: [innocent.id, spammer.id] });
  expect([innocent, spammer].map((each) => pond.members.has(each))).toEqual([true, false]);
  expect((await call(`GET ${path}/raid/joiners`)).joiners).toHaveLength(18);
  await call(`POST ${path}/raid/clear`, {});
  expect(chat.messages.at(-1)?.body).toBe("Ahem");
  expect(await call(`GET ${path}/watch`)).toMatchObject({
    counts: { held: 0 },
    raid: { heldJoiners: 0 },
  });
});
