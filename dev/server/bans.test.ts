/*
 * Follows one ban from start to end: Bo bans Cy, Cy appeals and is denied, is banned anew, appeals
 * again and is let back in. Cy's app stays open all along, as its calls and events are how a
 * banned person still reaches the constellation. The second half depends on the first ban being
 * wiped by hand, because a denied appeal blocks the next one for a while.
 */
import { expect, test } from "vitest";
import { startWithKeeper } from "./testing";
import { DAY_MS } from "./world/clock";

test("who is banned goes with what they wrote last, asks to come back, and is invited", async () => {
  const { server, ada, bo, cy, pond, general, path, as, openApp } = await startWithKeeper("ban");
  pond.visibility = "invite";
  // Two days old, so outside the 24 hours that the ban clears; it has to survive.
  const old = server.ago(2 * DAY_MS, () => server.say(cy, general.chat, "Hello"));
  const recent = server.say(cy, general.chat, "SPAM");
  const app = await openApp(cy);
  const byBo = as(bo).call;
  const body = { reason: "Spam", appeals: "now", deleteWindow: "24h" };
  const ban = `POST ${path}/members/${cy.id}/ban`;

  // Cy may ban nobody, and Bo can't ban the owner. The ban leaves Ada and Bo, and the same ban
  // again is a conflict.
  expect([
    await as(cy).call(`POST ${path}/members/${bo.id}/ban`, body),
    await byBo(`POST ${path}/members/${ada.id}/ban`, body),
    (await byBo(ban, body)).constellation.memberCount,
    await byBo(ban, body),
  ]).toEqual([403, 403, 2, 409]);
  expect([old.deleted, recent.deleted]).toEqual([false, true]);
  expect((await app.heard()).find(([name]) => name === "constellation:removed")?.[1]).toEqual({
    constellationId: pond.id,
    reason: "banned",
    banReason: "Spam",
  });

  const mine = async () => (await app.call("GET /constellations/bans/mine")).bans;
  const write = (text: string) => app.call(`POST ${path}/appeal`, { body: text });
  const waiting = async () => (await byBo(`GET ${path}/appeals?status=open`)).appeals;
  const decide = (id: string, decision: string) =>
    byBo(`POST ${path}/appeals/${id}`, { decision, reply: null });
  expect(await mine()).toMatchObject([{ reason: "Spam", appeal: null }]);
  // A blank text is refused without using up the appeal, and a second one can't be sent while the
  // first waits.
  expect([await write(" "), await write("Sorry"), await write("Sorry!")]).toEqual([400, null, 409]);
  const [first] = await waiting();
  expect(first).toMatchObject({ number: 1, body: "Sorry", ban: { by: { username: "bo" } } });
  expect(server.appealItemsFor(bo, pond)).toMatchObject([{ id: first.id, banReason: "Spam" }]);
  // A decision is final: afterwards the appeal is not there to be decided.
  expect([await decide(first.id, "deny"), await decide(first.id, "accept")]).toEqual([null, 404]);
  // Again only after 30 days.
  expect([await write("Please"), (await mine())[0].appeal.status]).toEqual([403, "denied"]);

  // Takes the denied appeal away with the ban, so the next one may come at once and is number 1
  // again.
  pond.banned.clear();
  server.addMember(pond, cy);
  server.ban(bo, pond, cy, { appeals: "now" });
  await write("It was my cat");
  const [second] = await waiting();
  await app.heard();
  expect([second.number, await decide(second.id, "accept"), await mine()]).toEqual([1, null, []]);
  // Being accepted lifts the ban and invites, but doesn't yet make Cy a member.
  expect(await app.heardNames()).toEqual([
    "constellation:invited",
    "constellations:changed",
    "constellation:appeal",
  ]);
  // The pond is open by invitation only, so this works thanks to the accepted appeal.
  server.joinConstellation(cy, pond.id);
  expect(pond.members.has(cy)).toBe(true);
});
