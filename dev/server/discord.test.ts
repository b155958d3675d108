/*
 * Tests the bridge between a constellation and a Discord server, from the page that links them to
 * the end of the link. `startLinked` builds the constellation and hands out `link`, which adds the
 * bot directly, so that just the first test has to go through the page. The tests then act from
 * both sides: over the routes as Ada or Bo, and through the server's helpers as people on Discord.
 */
import { expect, test } from "vitest";
import { startWithFriends } from "./testing";

/** Ada owns "Pond", where Bo is a member. It is linked to a server with three channels. */
async function startLinked() {
  const friends = await startWithFriends();
  const { server, ada, bo, as } = friends;
  const pond = server.createConstellation(ada, { name: "Pond" });
  server.addMember(pond, bo);
  const talk = server.addCategory(pond, "Talk");
  server.addCategory(pond, "🦎");
  const general = server.addNebula(pond, { name: "general" });
  const channels = [
    { id: "1", name: "general" },
    { id: "2", name: "Newt Facts!", parent: "TALK" },
    { id: "3", name: "Reeds", voice: true },
  ];
  const path = `/constellations/${pond.id}/discord`;
  const link = () => server.addBridgeBot(ada, pond, { name: "Newts", channels });
  return { ...friends, pond, talk, general, path, link, call: as(ada).call, bobs: as(bo).call };
}

// Bo is a plain member, so he may neither look at the bridge nor start one.
test("the page on which the bot is added links the two, once", async () => {
  const { call, path, bobs } = await startLinked();
  expect([await bobs(`GET ${path}`), await bobs(`POST ${path}/connect`)]).toEqual([403, 403]);
  expect(await call(`GET ${path}`)).toMatchObject({ available: true, bridge: null });
  const { url } = await call(`POST ${path}/connect`);
  const pages = [];
  // The same page is pressed twice, and the second press must find its link used up.
  for (let press = 0; press < 2; press++)
    pages.push(await (await fetch(url, { method: "POST" })).text());
  expect(pages).toEqual([
    expect.stringContaining("has joined"),
    expect.stringContaining("too late"),
  ]);
  expect(await call(`GET ${path}`)).toMatchObject({ bridge: { lost: false, pairs: [] } });
});

test("words and voices cross where channel and nebula are paired", async () => {
  const { server, pond, talk, general, path, link, call, bobs } = await startLinked();
  link();
  // `call` gives the answer's body, or just the status number when the request is refused, which
  // is why some results are compared with 409.
  const pair = (discordChannelId: string, nebula: object) =>
    call(`POST ${path}/pairs`, { discordChannelId, ...nebula });
  await pair("1", { nebulaId: general.id });
  // Neither side can be paired twice: first the channel is already taken, then the nebula.
  expect(await pair("1", { newNebula: true })).toBe(409);
  expect(await pair("2", { nebulaId: general.id })).toBe(409);
  await pair("2", { newNebula: true });
  const { bridge } = await pair("3", { newNebula: true });
  expect([bridge.pairs.length, bridge.voicePairs.length]).toEqual([2, 1]);

  server.sayOnDiscord(pond, "general", { name: "Gil", text: "Any frogs?" });
  server.joinDiscordVoice(pond, "Reeds", [{ name: "Gil", avatar: null }]);
  // The name is written into the body, and `skip` tells how much of it to pass over: "Gil: " is 5
  // characters long.
  expect(general.chat.messages.at(-1)).toMatchObject({
    body: "Gil: Any frogs?",
    bridged: { name: "Gil", skip: 5 },
  });
  // Gil speaks and sits in the voice channel, yet the count stays at Ada and Bo. "Newt Facts!" has
  // become "newt-facts", while the voice nebula keeps its name as it was.
  const { constellation } = await bobs(`GET /constellations/${pond.id}`);
  expect(constellation).toMatchObject({
    memberCount: 2,
    nebulas: [
      { name: "general", sharedWith: ["Newts on Discord"] },
      { name: "newt-facts", categoryId: talk.id },
      { name: "Reeds", kind: "voice", categoryId: talk.id, sharedWith: [] },
    ],
    voice: [{ discord: { channelName: "Reeds", people: [{ name: "Gil" }] } }],
  });

  await call(`PATCH ${path}/pairs/${bridge.pairs[0].id}`, { paused: true });
  server.sayOnDiscord(pond, "general", { name: "Gil", text: "Hello?" });
  await call(`POST ${path}/note`, { where: "discord" });
  // Still 1, as "Hello?" did not cross the paused pair. The note went just to the text channel
  // whose pair still runs.
  expect([general.sharedWith, general.chat.messages.length]).toEqual([[], 1]);
  expect(server.heardOnDiscord(pond)).toMatchObject([{ channel: "Newt Facts!" }]);
  await call(`DELETE ${path}`);
  // Ending the bridge leaves the nebulas it made.
  expect(pond.nebulas.map(({ name }) => name)).toEqual(["general", "newt-facts", "Reeds"]);
});

test("a new channel finds the nebula of its name, or whoever runs the bridge is asked", async () => {
  const { server, ada, pond, path, link, call, openApp } = await startLinked();
  link();
  // This nebula exists before the channel "Frogs" does, so the two are paired without a question.
  // "toads" finds no match and is asked about, hence a single event.
  server.addNebula(pond, { name: "frogs" });
  const app = await openApp(ada);
  server.makeDiscordChannel(pond, { name: "Frogs" });
  server.makeDiscordChannel(pond, { id: "9", name: "toads" });
  const heard = await app.heardNames();
  expect(heard.filter((event) => event === "discord:newChannel")).toHaveLength(1);
  const asked = () => call(`GET ${path}/new-channels`);
  expect(await asked()).toMatchObject({ newChannels: [{ name: "toads" }] });
  await call(`POST ${path}/new-channels/9/dismiss`);
  expect(await asked()).toEqual({ newChannels: [] });

  // With "frogs" already paired, creek-1 to creek-9 bring the pairs to ten. The tenth creek has a
  // nebula of its name too, but is asked about instead.
  for (let at = 1; at <= 10; at++) {
    server.addNebula(pond, { name: `creek-${at}` });
    server.makeDiscordChannel(pond, { name: `creek-${at}` });
  }
  const { bridge } = await call(`GET ${path}`);
  expect(bridge).toMatchObject({
    pairs: { length: 10 },
    newChannels: [{ name: "creek-10" }],
  });
});
