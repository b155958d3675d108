/*
 * Tests planned events: who may make, change and answer them, and what members hear as the start
 * draws near. `startInPond` sets up three ranks, with Ada as owner, Bo as planner by his role and
 * Cy as a plain member, and both tests compare what these may do or see. `values` supplies a valid
 * event for tomorrow, so that a test names just the field it is about.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";
import { DAY_MS, HOUR_MS, iso } from "./world/clock";

/** Ada owns "Pond", where Bo may plan events. Cy is a plain member, and not in the "den". */
async function startInPond() {
  const { server, ada, bo, cy, ...rest } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  const planner = server.addRole(pond, { name: "Planner", permissions: ["events"] });
  server.addMember(pond, bo, "Planner");
  server.addMember(pond, cy);
  const general = server.addNebula(pond, { name: "general" });
  const reeds = server.addNebula(pond, { name: "Reeds", kind: "voice" });
  // Just the planner role opens this nebula, which keeps Cy out of whatever is planned there.
  const gate = { visibility: "roles" as const, roleIds: [planner.id] };
  const den = server.addNebula(pond, { name: "den", ...gate });
  return { ...rest, server, ada, bo, cy, pond, general, reeds, den };
}

const values = (changes = {}) => ({
  title: "Newt count",
  description: null,
  startsAt: iso(Date.now() + DAY_MS),
  endsAt: null,
  voiceNebulaId: null,
  timeZone: null,
  ...changes,
});

test("events are planned and changed by those who may, and answered by everybody", async () => {
  const { bo, cy, pond, general, reeds, as } = await startInPond();
  const path = `/constellations/${pond.id}/events`;
  const [his, plain] = [as(bo), as(cy)];
  const plan = (changes = {}) => ({ nebulaId: general.id, ...values(changes) });
  // Cy lacks the permission. Bo's four fail on their content: a blank title, an end long before
  // the start, a text nebula given as the voice one, and a voice nebula as the place to announce
  // it.
  const refused = [
    await plain.call(`POST ${path}`, plan()),
    await his.call(`POST ${path}`, plan({ title: " " })),
    await his.call(`POST ${path}`, plan({ endsAt: iso(0) })),
    await his.call(`POST ${path}`, plan({ voiceNebulaId: general.id })),
    await his.call(`POST ${path}`, { ...plan(), nebulaId: reeds.id }),
  ];
  expect(refused).toEqual([403, 400, 400, 400, 400]);

  const { event } = await his.call(`POST ${path}`, plan());
  // Planning posts one message in the nebula, and the event keeps its id.
  expect(general.chat.messages.map(({ id }) => id)).toEqual([event.messageId]);
  const one = `${path}/${event.id}`;
  const answered = await plain.call(`PUT ${one}/rsvp`, { answer: "going" });
  expect(answered.event).toMatchObject({ mine: "going", going: 1, canManage: false });
  expect([await plain.call(`PATCH ${one}`, values()), await plain.call(`DELETE ${one}`)]).toEqual([
    403, 403,
  ]);
  await his.call(`DELETE ${one}`);
  // A cancelled event takes no more answers, not even the withdrawal of one. It stays in the list
  // with Cy's earlier answer.
  expect(await plain.call(`PUT ${one}/rsvp`, { answer: null })).toBe(409);
  const { events } = await plain.call(`GET ${path}`);
  expect(events).toMatchObject([{ id: event.id, mine: "going", cancelledAt: expect.any(String) }]);
});

test("the clock tells those who may come, and the inbox once more", async () => {
  const { server, ada, bo, cy, pond, general, den, openApp } = await startInPond();
  const app = await openApp(cy);
  // Leaves just the ending of each key: `event:` and the id are cut off, so an event far ahead
  // gives an empty string.
  const keysOf = async () => {
    const { items } = await app.call("GET /constellations/inbox?tab=events");
    return items.map(({ key }: { key: string }) => key.replace(/^event:[^:]+/, ""));
  };
  const event = server.planEvent(bo, pond, general, values());
  // The second event is in the den, so Cy's inbox must still show one.
  server.planEvent(bo, pond, den, values());
  expect(await keysOf()).toEqual([""]);
  // An hour divided by 6 is ten minutes, near enough for the key to end in `:soon`.
  server.changeEvent(bo, event, { startsAt: iso(Date.now() + HOUR_MS / 6) });
  expect(await keysOf()).toEqual([":soon"]);
  // Clears what the app has heard up to here, so that the phases below come from `hurry` alone.
  await app.heard();

  server.hurry();
  const phases = (await app.heard()).map(([, payload]) => payload.phase);
  // Its reminder lay behind when it was moved.
  expect(phases).toEqual(["started"]);
  // Third ending for the same event: with its start at this moment, the item counts as live.
  server.changeEvent(ada, event, { startsAt: iso(Date.now()) });
  expect(await keysOf()).toEqual([":live"]);
});
