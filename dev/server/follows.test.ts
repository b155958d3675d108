/*
 * Tests two kinds of nebula with rules of their own: announcements, which another constellation
 * can follow to get copies, and forums, which take messages just inside signals. In the first test
 * a follow is made by Bo on the receiving side, used once, and ended by Ada on the sending side.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

test("who manages nebulas has announcements copied there, once, until either side ends it", async () => {
  const { server, ada, bo, cy, as } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  const news = server.addNebula(pond, { name: "news", kind: "announcement", readOnly: true });
  const rye = server.createConstellation(bo, { name: "Rye Club" });
  const taking = server.addNebula(rye, { name: "from-outside" });
  // A voice nebula cannot take announcements, so the list of targets below must leave it out.
  server.addNebula(rye, { name: "Oven", kind: "voice" });
  server.addMember(pond, [bo, cy]);
  server.addMember(rye, cy);

  const targets = "GET /constellations/announcements/targets?nebulaId=";
  const follow = `POST /constellations/${pond.id}/nebulas/${news.id}/follow`;
  const into = { targetNebulaId: taking.id };
  // Cy belongs to both constellations but manages nothing in either: no targets, and no right to
  // follow.
  expect((await as(cy).call(targets + news.id)).targets).toEqual([]);
  expect(await as(cy).call(follow, into)).toBe(403);
  await as(bo).call(follow, into);
  expect(await as(bo).call(follow, into)).toBe(409);
  expect((await as(bo).call(targets + news.id)).targets).toMatchObject([
    { constellationId: rye.id, nebulas: [{ name: "from-outside", following: true }] },
  ]);

  server.say(ada, news.chat, "The newts are awake");
  const crosspost = { constellationName: "Pond", nebulaName: "news", authorName: ada.displayName };
  // The copy names its source and author, since readers there may not know "Pond".
  expect(taking.chat.messages).toMatchObject([{ body: "The newts are awake", crosspost }]);

  const followers = `/constellations/${pond.id}/nebulas/${news.id}/followers`;
  expect(await as(cy).call(`GET ${followers}`)).toBe(403);
  const [{ followId }] = (await as(ada).call(`GET ${followers}`)).followers;
  expect((await as(bo).call(`GET /constellations/${rye.id}/follows`)).follows).toEqual([
    { followId, targetNebulaId: taking.id, sourceName: "Pond", sourceNebulaName: "news" },
  ]);
  // Ada is no member of the Rye Club, so from that side the follow does not exist for her. She
  // ends it through her own nebula's followers.
  expect(await as(ada).call(`DELETE /constellations/${rye.id}/follows/${followId}`)).toBe(404);
  await as(ada).call(`DELETE ${followers}/${followId}`);
  server.say(ada, news.chat, "They sleep again");
  // Still the one copy from before: what is said after the end does not cross.
  expect([taking.chat.messages.length, news.followers]).toEqual([1, 0]);
});

test("a forum takes no message outside its signals, and tells its members of those in them", async () => {
  const { server, ada, bo, openApp } = await startWithFriends();
  const pond = server.createConstellation(ada, { name: "Pond" });
  const forum = server.addNebula(pond, { name: "questions", kind: "forum" });
  server.addMember(pond, bo);
  const { heard, heardNames } = await openApp(bo);
  expect(() => server.say(ada, forum.chat, "Hello")).toThrow("Pick a signal");
  // Clears what came before, so that the three events below belong to the signal alone.
  await heard();
  server.startSignal(ada, pond, forum, { title: "Newts", text: "Where are they?" });
  expect(await heardNames()).toEqual([
    "thread:updated",
    "thread:message",
    "constellation:activity",
  ]);
});
