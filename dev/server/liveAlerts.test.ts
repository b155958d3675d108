/*
 * Tests the alerts that are posted when a followed channel or a member goes live: how channels are
 * recognised, what somebody may have an alert do, and when one is sent. `startFollowing` gives Bo
 * the right to manage the constellation; `follow` sends plain `fields` with a test's changes laid
 * over them, and `followed` reads the list back. A request that succeeds gives null here, a
 * refused one its status.
 */
import { expect, test } from "vitest";
import { startWithKeeper } from "./testing";

/** Bo runs "Pond", but may not call everybody. */
async function startFollowing() {
  const friends = await startWithKeeper("manageConstellation");
  const { as, bo, general, path } = friends;
  const { call } = as(bo);
  const fields = { nebulaId: general.id, ping: null, message: "", watchNebulaId: null };
  const follow = (site: string, channel: string, more = {}) =>
    call(`POST ${path}/live-alerts`, { site, channel, ...fields, ...more });
  const followed = async () => (await call(`GET ${path}/live-alerts`)).alerts;
  return { ...friends, call, fields, follow, followed };
}

test("a channel is found by its name or its address, and followed once", async () => {
  const { follow, followed, as, cy, path } = await startFollowing();
  const answers = [];
  // The address comes down to "NewtCam", so "newtcam" is the same channel and gives 409: capitals
  // don't count. The same name on another site is a channel of its own. An address of the wrong
  // site and a name without letters give 400.
  for (const [site, channel] of [
    ["twitch", " https://www.twitch.tv/NewtCam/?from=pond "],
    ["twitch", "newtcam"],
    ["kick", "newtcam"],
    ["kick", "twitch.tv/frogs"],
    ["kick", "!"],
    ["youtube", "youtube.com/@Newt.Facts"],
    ["youtube", "youtube.com/channel/UC0123456789abcdefghij-_"],
  ] as const)
    answers.push(await follow(site, channel));
  expect(answers).toEqual([null, 409, null, 400, 400, null, null]);
  expect((await followed()).map(({ channelName }: { channelName: string }) => channelName)).toEqual(
    [...["NewtCam", "newtcam", "Newt.Facts", "UC0123456789abcdefghij-_"]],
  );
  expect(await as(cy).call(`GET ${path}/live-alerts`)).toBe(403);
});

test("nobody has an alert call or reach what they could not, but what others have set stays", async () => {
  const { server, ada, pond, path, call, fields, follow, followed } = await startFollowing();
  const [quiet, loud] = [false, true].map((mentionable) =>
    server.addRole(pond, { name: `${mentionable}`, mentionable }),
  );
  const hidden = server.addNebula(pond, { name: "staff", visibility: "roles" });
  const answers = [];
  // Bo may call neither "here" nor a role that isn't mentionable. A nebula that Bo can't see
  // counts as not found, and `general` can't be the one to watch.
  for (const more of [
    { ping: "here" },
    { ping: quiet?.id },
    { ping: loud?.id },
    { nebulaId: hidden.id },
    { watchNebulaId: fields.nebulaId },
  ])
    answers.push(await follow("kick", "frogs", more));
  expect(answers).toEqual([403, 403, null, 404, 400]);

  const set = { ...fields, nebulaId: hidden.id, ping: "everyone" };
  server.followChannel(ada, pond, { ...set, site: "twitch", channel: "newts" });
  // The second in the list, since the alert for the mentionable role was the only one above to get
  // through.
  const { id } = (await followed())[1];
  const change = (changes: object) =>
    call(`PATCH ${path}/live-alerts/${id}`, { ...set, ...changes });
  // Sending back Ada's hidden nebula and "everyone" unchanged is fine, so the new message is
  // taken. Going from "everyone" to "here" is a choice of Bo's own, and is refused.
  expect([await change({ message: "Newts!" }), await change({ ping: "here" })]).toEqual([
    null,
    403,
  ]);
  expect((await followed())[1]).toMatchObject({ ...set, message: "Newts!" });
});

test("a stream is told of wherever it is followed, and a member's where both sides want that", async () => {
  const { server, ada, cy, pond, as, call, path, fields, follow, followed } =
    await startFollowing();
  const news = server.addNebula(pond, { name: "news", readOnly: true });
  const reeds = server.addNebula(pond, { name: "Reeds", kind: "voice" });
  const fans = server.addRole(pond, { name: "Newt fan", mentionable: true });
  // The alert below has "NewtCam" in it and is posted all the same: this word list doesn't hold
  // alerts back.
  server.setAutomod(ada, pond, { wordsOn: true, words: ["newt*"] });
  await follow("twitch", "NewtCam", { watchNebulaId: reeds.id });
  const { id } = (await followed())[0];
  // What is left out here stays as it was: the card below still has Reeds to watch.
  await call(`PATCH ${path}/live-alerts/${id}`, {
    ...{ nebulaId: news.id, ping: fans.id, message: "{streamer} plays {game}: {title}" },
  });

  server.changeNebula(pond, news, { visibility: "roles", optional: true });
  // The title holds a placeholder itself, and it comes out as "{game}?". What is filled in is not
  // searched for placeholders again.
  server.announceStream("twitch", "newtcam", { title: "{game}?", game: "Pond", viewers: 3 });
  // Nobody follows this name on Kick, so the list below still has one message.
  server.announceStream("kick", "newtcam");
  expect(news.chat.messages).toMatchObject([
    {
      body: "@Newt fan NewtCam plays Pond: {game}?\nhttps://www.twitch.tv/newtcam",
      mentionRoles: [fans.id],
      liveCard: { kind: "live", channelName: "NewtCam", viewers: 3, watchNebulaId: reeds.id },
    },
  ]);
  expect((await followed())[0].lastAlertAt).toBe(news.chat.messages[0]?.createdAt);

  const set = (members: object) => call(`PUT ${path}/live-alerts/members`, members);
  server.linkAccount(cy, "kick");
  // Going live a second time without an end between is still the same stream, so "More frogs"
  // never gets a message.
  const stream = () => {
    server.goLiveOn(cy, { source: "kick", title: "Frogs" });
    server.goLiveOn(cy, { source: "kick", title: "More frogs" });
    server.endLiveOn(cy, "kick");
  };
  const { watchNebulaId, ...members } = fields;
  await set(members);
  // The first of three rounds: here only the constellation wants alerts, in the second Cy does
  // too, and in the third the constellation has turned them off. Only the second posts.
  stream();
  await as(cy).call("PATCH /connections/kick", { settings: { postInConstellations: true } });
  stream();
  await set({ off: true });
  stream();
  const { messages } = pond.nebulas.find(({ id }) => id === fields.nebulaId)?.chat ?? {};
  expect(messages?.map(({ body }) => body)).toEqual(["cy is live: Frogs\nhttps://kick.com/cy"]);
});
