/*
 * Checks the word filter by itself, and then moderation as people meet it: held messages, floods
 * of links, slow mode and the wait after joining. startInPond gives each test a constellation with
 * three nebulas, where Ada sets the rules, Bo may delete messages and Cy is a plain member. The
 * tests compare what a sender gets back with what another person's open app hears, since a held
 * message looks sent to its author. Reading the heard events also empties them, so each check
 * covers only what came since the last one.
 */
import { expect, test } from "vitest";
import type { AutoModState } from "../../bridge/records/constellations/AutoMod";
import { cpuTime } from "../../tests/cpuTime";
import { startWithKeeper } from "./testing";
import { blockedIn } from "./world/constellations/nightWatch/blockedWords";

// Without a star a word has to fit whole, so "spoon" leaves "spoons" alone. Accents, digits in
// place of letters and Cyrillic lookalikes count as the plain letter. A star standing alone fits
// one word: "old" does, "quite free" is two. In "spoon*spoon" both ends need letters of their own.
test.each([
  ["Fresh spoons!", ["spoon"], undefined],
  ["Fresh SPÓONS!", ["spoon*"], "spoon*"],
  ["a 5p00n, please", ["spoon"], "spoon"],
  ["а spооn in Cyrillic", ["spoon"], "spoon"],
  ["free, quite free: spoons", ["free * spoons"], undefined],
  ["free old-spoons", ["free * spoons"], "free * spoons"],
  ["unspoonable", ["*spoon*"], "*spoon*"],
  ["spoon", ["spoon*spoon"], undefined],
  ["", ["spoon"], undefined],
])("of %j is blocked by %j: %j", (text, words, expected) => {
  // The answer is the entry as it stands in the list, not the piece of text that it met.
  expect(blockedIn(text, words)).toBe(expected);
});

test("the worst of texts and words is soon looked through", () => {
  // No text here has a b, so nothing can match, and a search that tried each way of sharing the
  // letters among 19 stars would practically never end. The second pair does the same with words
  // in place of letters.
  const work = () => [
    blockedIn("a".repeat(8000), [`${"a*".repeat(19)}b`]),
    blockedIn("a ".repeat(4000), [`${"a ".repeat(19)}b`]),
  ];
  expect(cpuTime(work)).toBeLessThan(2000);
});

async function startInPond() {
  const { path, ...friends } = await startWithKeeper("deleteMessages");
  const { server, pond } = friends;
  const [frogs, newts] = [
    server.addNebula(pond, { name: "frogs" }),
    server.addNebula(pond, { name: "newts" }),
  ];
  // The path now leads to the moderation settings, so the tests add only what comes after.
  return { ...friends, frogs, newts, path: `${path}/automod` };
}

/**
 * The newest entry comes first. What stands second is the blocked word, or the rule where no word
 * was involved.
 */
const logOf = ({ log }: AutoModState) =>
  log.map(({ action, details, canUndo, undone }) => [
    action,
    details.word ?? details.rule,
    canUndo,
    undone?.by?.username,
  ]);

test("what is blocked or floods nebulas stays unseen until a moderator lets it through", async () => {
  const { server, ada, bo, cy, general, frogs, newts, path, openApp, as } = await startInPond();
  const reader = await openApp(bo);
  // Hearing this change is awaited and thrown away next, so that only messages are left to look
  // at.
  await as(ada).call(`PUT ${path}`, { words: ["spoon*"], wordsOn: true, linkGuardOn: true });
  await reader.heard();
  const seen = async () =>
    (await reader.heard()).flatMap(([name, { message }]) =>
      name === "message:new" ? (message as { body: string }).body : [],
    );

  // say gives the message back even when it is held, and its id is needed to release it.
  const held = server.say(cy, general.chat, "Spoons for sale");
  server.say(bo, general.chat, "No spoons here");
  // The same link passes in two nebulas and is held in the third, as "repeat". Bo's line with a
  // blocked word passes, because he moderates.
  for (const { chat } of [general, frogs, newts]) server.say(cy, chat, "https://spoo.example");
  // Two other links right after those three make a "burst", though neither was posted before.
  server.say(cy, newts.chat, [1, 2].map((page) => `https://pond.example/${page}`).join(" "));
  expect(await seen()).toEqual(["No spoons here", "https://spoo.example", "https://spoo.example"]);

  const release = `POST ${path}/held/${held.id}/release`;
  expect(await as(cy).call(release)).toBe(403);
  const state = await reader.call(release);
  // Bo may release but not edit the rules. His release closes the entry, so it can't be undone
  // again and bears his name.
  expect([state.canEdit, logOf(state)]).toEqual([
    false,
    [
      ["automod_links", "burst", true, undefined],
      ["automod_links", "repeat", true, undefined],
      ["automod_hidden", "spoon*", false, "bo"],
    ],
  ]);
  // The message reaches Bo's app only now, as a new one.
  expect(await seen()).toEqual(["Spoons for sale"]);
  // What has been released is no longer held, so a second try finds nothing.
  expect(await reader.call(release)).toBe(404);
});

test("no trail and no edit is a way around it", async () => {
  const { server, ada, bo, cy, pond, general, path, as, openApp } = await startInPond();
  await as(ada).call(`PUT ${path}`, { words: ["spoon*"], wordsOn: true, linkGuardOn: true });
  // The trail hangs on a message of Bo's, which is why "Cutlery" shows in the nebula below.
  const trail = server.startTrail(bo, pond, general, server.say(bo, general.chat, "Cutlery"));
  const page = `GET /conversations/${general.chat.id}/messages`;
  const seen = async (person: typeof bo, query = `?thread=${trail.id}`) =>
    (await as(person).call(page + query)).messages.map(({ body }: { body: string }) => body);

  const reader = await openApp(bo);
  // The clientId marks one act of sending: repeating it gives back the same held message and
  // doesn't make a second.
  const extras = { thread: trail, alsoInNebula: true, clientId: "once" };
  const held = server.say(cy, general.chat, "Spoons!", extras);
  expect(server.say(cy, general.chat, "Spoons!", extras)).toBe(held);
  // Cy sees his words in the trail as if they were sent, Bo doesn't, and the copy meant for the
  // nebula is missing even for Cy.
  expect([await seen(bo), await seen(cy), await seen(cy, "")]).toEqual([
    [],
    ["Spoons!"],
    ["Cutlery"],
  ]);
  expect(await reader.heardNames()).not.toContain("thread:message");
  await as(bo).call(`POST ${path}/held/${held.id}/release`);
  // One release puts the message in both places it was meant for.
  expect([await seen(bo), await seen(bo, "")]).toEqual([["Spoons!"], ["Cutlery", "Spoons!"]]);

  const links = [1, 2, 3].map((spot) => `https://pond.example/${spot}`).join(" ");
  const said = server.say(cy, general.chat, links);
  // Keeps the three links in the text, to show that an edit isn't counted as posting them again.
  const edit = (body: string) =>
    as(cy).call(`PATCH /conversations/${general.chat.id}/messages/${said.id}`, { body });
  // An edit is refused outright, unlike a new message, which is held in silence.
  expect(await edit(`${links} and sp00ns`)).toBe(403);
  expect(await edit(`${links} and forks`)).toMatchObject({
    message: { body: `${links} and forks` },
  });
});

test("people write as fast as a nebula allows, and soon after they have joined", async () => {
  const { server, ada, bo, cy, pond, general, frogs, path, as, openApp } = await startInPond();
  const dee = server.addPerson({ username: "dee" });
  const set = (changes: object) => as(ada).call(`PUT ${path}`, changes);
  // The first two are refused for their values: a pause of 7, where 30 is taken below, and a word
  // with a capital. The other two are refused for the person: Bo may not change the rules, and Cy
  // may not even read them.
  expect([
    await set({ slowMode: { [general.id]: 7 } }),
    await set({ words: ["Spoon"] }),
    await as(bo).call(`PUT ${path}`, { wordsOn: true }),
    await as(cy).call(`GET ${path}`),
  ]).toEqual([400, 400, 403, 403]);

  await set({ slowModeOn: true, slowMode: { [general.id]: 30 }, newMemberWaitMinutes: 10 });
  const file = server.upload(cy, general.chat, "frog.txt", Buffer.from("Frog"));
  server.say(cy, general.chat, "One");
  // A message with nothing but a file has to wait as well.
  expect(() => server.say(cy, general.chat, "", { attachments: [file] })).toThrow("in 30 s");
  // Each nebula has its own pause, so Cy may write here at once.
  server.say(cy, frogs.chat, "Elsewhere");
  // Moderators are not slowed down: neither of these may throw.
  for (const text of ["One", "Two"]) server.say(bo, general.chat, text);
  await set({ slowModeOn: false });
  // Turning the switch off is enough, though the 30 seconds stay set. The file from the refused
  // try can still be sent.
  server.say(cy, general.chat, "", { attachments: [file] });

  // Nobody is told of her, and she waits all the same.
  pond.welcome.joinLines = false;
  // The wait must hang on joining itself and not on the line that announces it.
  server.joinConstellation(dee, pond.id);
  const app = await openApp(dee);
  const whyNot = async () =>
    (await app.call(`GET /constellations/${pond.id}`)).constellation.me.verification;
  expect(await whyNot()).toContain("10 minutes after joining");
  expect(() => server.say(dee, frogs.chat, "Hello")).toThrow("can't send");
  const state = await as(bo).call(`POST ${path}/wait/${dee.id}/waive`);
  // No word and no rule belong to a waived wait, hence the null.
  expect(logOf(state)).toEqual([["automod_wait", null, false, "bo"]]);
  // Dee's app is told that something changed, so it can ask again and find no reason left.
  expect([await app.heardNames(), await whyNot()]).toEqual([
    ["constellation:updated", "constellations:changed"],
    null,
  ]);
  // The check is that this no longer throws.
  server.say(dee, frogs.chat, "Hello");
});
