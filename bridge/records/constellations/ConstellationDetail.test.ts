/*
 * Checks how answers from the server become constellation records, by feeding the readers altered
 * copies of the fixtures and comparing what comes out. A sound record has to pass unchanged,
 * missing or unreadable parts take their usual values, a broken list entry goes alone, and only
 * the loss of an essential field makes the whole unfit. The comparisons are mostly strict, so a
 * key that holds undefined counts as different from an absent one. The last tests cover Discord
 * rooms within voice, and pins and news.
 */
import { expect, test } from "vitest";
import { aConstellation, aMember, aNebula, aRole } from "../../../tests/constellationRecords";
import { UNFIT } from "../../shape";
import { constellationDetail } from "./ConstellationDetail";
import { nebulaNews, nebulaPin } from "./Nebula";
import type { NebulaVoiceState } from "./Voice";

const NOON = "2025-03-03T12:00:00.000Z";
/**
 * 16 hex digits twice, so 32. The reader takes such a picture with or without "a_" before it.
 */
const HASH = "0123456789abcdef".repeat(2);

const talking = (changes: Partial<NebulaVoiceState> = {}): NebulaVoiceState => ({
  nebulaId: "reeds",
  callId: null,
  userIds: ["suki"],
  live: false,
  sharing: [],
  muted: [],
  ...changes,
});

test("a sound constellation comes through as it is, without what nobody knows", () => {
  const answer = {
    id: "a",
    emoji: "🌿",
    label: "Yes",
    description: "",
    roleIds: ["r"],
    nebulaIds: [],
  };
  const question = { id: "q", title: "Newts?", multi: true, required: false, answers: [answer] };
  // The position of 1.5 has to survive: a category's place may be a fraction and is not rounded.
  const whole = aConstellation({
    categories: [{ id: "c", name: "Late", position: 1.5, visibility: "roles", roleIds: ["r"] }],
    browse: [
      {
        ...{ id: "b", name: "frogs", kind: "forum", categoryId: null },
        ...{ visibility: "roles", roleIds: ["r"] },
      },
    ],
    unlocks: { r: ["#frogs"] },
    voice: [
      talking({
        discord: {
          channelName: "Shore",
          url: "https://discord.com/channels/1/2",
          people: [{ name: "Noor", avatar: `123456/a_${HASH}` }],
        },
      }),
    ],
    welcomedAt: null,
    onboarding: { enabled: true, questions: [question] },
    watch: { open: 2, pausedUntil: NOON },
  });
  whole.me.onboarding = { answers: { q: ["a"] }, onboardedAt: null };
  // The extra key must vanish, while the null in welcomedAt must stay, since null and absent mean
  // different things there.
  expect(constellationDetail({ ...whole, surprise: 1 })).toStrictEqual(whole);
});

test("what the server leaves out is as usual", () => {
  // memberCount is not sent, so the reader falls back on the length of members. An empty `me` is
  // enough, because each of its fields has a usual value, but `me` itself has to be there.
  const { id, name, color, visibility, ownerId, createdAt, roles, members } = aConstellation();
  const { kind, conversationId, lastReadAt, ...nebula } = aNebula();
  const sent = {
    ...{ id, name, color, visibility, ownerId, createdAt, roles, me: {} },
    members: members.map(({ user, status, joinedAt }) => ({ user, status, joinedAt })),
    nebulas: [{ id: nebula.id, name: nebula.name, kind, conversationId, lastReadAt }],
  };
  expect(constellationDetail(sent)).toStrictEqual(aConstellation());
});

test("a broken entry drops alone", () => {
  const whole = aConstellation({ voice: [talking()] });
  const broken = {
    members: [null, { roleIds: [] }, { user: { displayName: "x" } }],
    roles: [{ id: "r" }, "Owner"],
    nebulas: [
      { ...aNebula(), kind: "hologram" },
      { id: "n", kind: "text" },
    ],
    categories: [{ name: "No id" }],
    voice: [{ userIds: ["suki"] }],
    stages: [{ topic: "Newts" }],
    browse: [{ id: "b" }],
    tags: [7],
    rules: [null],
  };
  // Broken entries go in front of the sound ones, so a reader that stopped at the first bad entry
  // would lose the good ones and fail here.
  const mixed = Object.entries(broken).map(([name, entries]) => [
    name,
    [...entries, ...whole[name as keyof typeof broken]],
  ]);
  expect(constellationDetail({ ...whole, ...Object.fromEntries(mixed) })).toStrictEqual(whole);
  // These have no usual value to fall back on: without a readable `me`, id or owner there is no
  // record at all. An empty id counts as unreadable.
  for (const lost of [{ me: null }, { id: "" }, { ownerId: 7 }]) {
    expect(constellationDetail({ ...whole, ...lost })).toBe(UNFIT);
  }
});

// Each row holds what is sent over the fixture, then how the result differs from it. An empty
// second object means that the bad value left no trace: a memberCount of 0 gives way to the number
// of members, and 1 is no flag, so membersPartial stays false.
test.each<[object, object]>([
  [{ welcomedAt: "soon" }, {}],
  [{ welcomedAt: NOON }, { welcomedAt: NOON }],
  [{ visibility: "secret" }, { visibility: "invite" }],
  [
    { forwarding: null, welcome: { screen: "no", preview: false } },
    { welcome: { ...aConstellation().welcome, preview: false } },
  ],
  [{ memberCount: 0, membersPartial: 1 }, {}],
  [{ roles: [], onboarding: "on", watch: null }, { roles: [] }],
  [{ roles: [{ ...aRole(), kind: "king", color: null }] }, { roles: [aRole({ kind: "custom" })] }],
  [
    { members: [{ ...aMember(), status: "asleep", playing: { name: 1 } }] },
    { members: [aMember({ status: "offline" })] },
  ],
])("reads %j", (sent, read) => {
  expect(constellationDetail({ ...aConstellation(), ...sent })).toStrictEqual({
    ...aConstellation(),
    ...read,
  });
});

test("people on Discord come with pictures and links of their own kind only", () => {
  const room = { channelName: "Shore", url: "https://discord.com/channels/1/2" };
  const discordOf = (discord: object) => {
    const detail = constellationDetail({ ...aConstellation(), voice: [{ ...talking(), discord }] });
    return detail === UNFIT ? undefined : detail.voice[0]?.discord;
  };
  // Only the first has the form of digits, slash and hash. A climbing path, an added query and a
  // full address must each turn into null.
  const pictures = [
    `12345/${HASH}`,
    "../../me",
    `12345/${HASH}?size=9`,
    "https://spy.example/a.png",
  ];
  // Null is no person and drops out. The other four stay even where their picture is refused, and
  // their names of 101 letters are cut to 100.
  const people = [null, ...pictures.map((avatar) => ({ name: "N".repeat(101), avatar }))];
  expect(discordOf({ ...room, people })?.people).toEqual(
    [pictures[0], null, null, null].map((avatar) => ({ name: "N".repeat(100), avatar })),
  );
  // A link that is not sound https costs the whole Discord part, not just the link.
  for (const url of ["http://discord.com", "javascript:alert(1)", "https://a b", null]) {
    expect(discordOf({ ...room, url, people: [] })).toBeUndefined();
  }
});

test("pins and news name the constellation of their nebula", () => {
  const constellation = { id: "c", name: "Pond Watch", color: "green", iconVersion: null };
  const nebula = aNebula();
  const { id, name, ...look } = constellation;
  // Pins are sent flat, with the constellation's id and name under keys of their own, and the
  // reader nests them as news already has them.
  const pin = { constellationId: id, constellationName: name, ...look, nebula };
  expect(nebulaPin(pin)).toStrictEqual({ constellation, nebula });
  expect(nebulaPin({ ...pin, nebula: null })).toBe(UNFIT);
  // The sender comes as an object and is read as a bare name; null stays null.
  for (const [sender, read] of [
    [{ displayName: "Suki" }, "Suki"],
    [null, null],
  ]) {
    const news = { constellation, nebula, last: { sender, text: "Newts!" } };
    expect(nebulaNews(news)).toStrictEqual({ ...news, last: { sender: read, text: "Newts!" } });
  }
  // With no last message sent, the key is still there and holds null.
  expect(nebulaNews({ constellation, nebula })).toStrictEqual({
    constellation,
    nebula,
    last: null,
  });
});
