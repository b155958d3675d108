/*
 * Tests the attack buttons, the damage box and the death save card at a made-up table. The host
 * stands in for the server: it answers at once, or holds an answer until the test gives it, which
 * lets a test choose whether live news or the answer comes first. What counts is the text on
 * screen, the table's message and the requests that sent() reads back.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test } from "vitest";
import type { PendingDamage } from "../../../../bridge/records/tabletop/Combat";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aRoll, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { normalizeSheet } from "../../rules/normalizeSheet";
import { ApprovalBox } from "./ApprovalBox";
import { DyingCard } from "./DyingCard";
import { TokenAttacks } from "./TokenAttacks";

beforeEach(() => void signIn());

/**
 * Lists the posted requests as pairs of path and body. The path loses all before its second slash,
 * which leaves "pending/hit-2/skip" for instance. Presence posts are left out, as they would upset
 * the counts.
 */
const sent = () =>
  host
    .calls("campfire.request")
    .filter(([method]) => method === "POST")
    .map(([, path, body]) => [`${path}`.split("/").slice(2).join("/"), body])
    .filter(([path]) => !`${path}`.endsWith("presence"));

const BRAMBLE = aToken({ id: idOf(1), characterId: aCharacter().id, name: "Bramble" });
const OGRE = aToken({ id: idOf(2), name: "Ogre", x: 140 });
/**
 * Runs the partial sheet through normalizeSheet, so a test names just the fields it is about.
 */
const sheetWith = (sheet: object) => ({ sheet: { ...normalizeSheet(sheet) } });

test.each([
  ["player", { hit: false }, "Club misses Ogre."],
  ["player", { hit: true }, "Hit! The game master applies the damage."],
  ["player", { hit: true, crit: true }, "Critical hit! The game master applies the damage."],
  ["player", { hit: true, applied: { amount: 3 } }, null],
  ["gm", { hit: true, crit: true, pending: {} }, "Club hits Ogre (critical)."],
  ["gm", {}, null],
] as const)("to a %s, %o reads %j", async (myRole, answer, line) => {
  const characters = [aCharacter(sheetWith({ attacks: [{ name: "Club" }] }))];
  const table = aTable({ myRole, tokens: [BRAMBLE, OGRE], characters });
  const { cf } = await openAtTable(<TokenAttacks token={BRAMBLE} />, table);
  // The target is set beforehand, so the press strikes at once instead of waiting for a token to
  // be picked.
  cf.setState({ targetId: OGRE.id });
  host.answers("campfire.request", ok(answer));
  await press("Club +0 1d4");
  // A null line means that no message was left, as when a player's damage has already been
  // applied.
  expect(cf.getState().message).toBe(line);
});

test("of many attacks the first eight show, and a double click strikes once", async () => {
  const attacks = Array.from({ length: 10 }, (_, at) => ({ name: `Claw ${at}` }));
  const characters = [aCharacter({ kind: "npc", ...sheetWith({ attacks }) })];
  const table = aTable({ myRole: "gm", tokens: [BRAMBLE, OGRE], characters });
  const { cf } = await openAtTable(<TokenAttacks token={BRAMBLE} />, table);
  expect(screen.getAllByRole("button").length).toBe(8);
  cf.setState({ targetId: OGRE.id });
  host.answers("campfire.request", ok({ hit: false }));
  const claw = button("Claw 0 +0 1d4");
  // detail is the browser's count of clicks in a row: 1 for the first, 2 for the second half of a
  // double click, which must not strike.
  await settle(() => fireEvent.click(claw, { detail: 1 }));
  await settle(() => fireEvent.click(claw, { detail: 2 }));
  // One entry proves the single strike, and its "gm" that an attack by an npc is rolled in secret.
  expect(sent().map(([, body]) => (body as { visibility: string }).visibility)).toEqual(["gm"]);
});

/**
 * count serves as both id and amount, so a row that asks for 3 damage is hit-3.
 */
const hit = (count: number, changes: Partial<PendingDamage> = {}): PendingDamage => ({
  id: `hit-${count}`,
  amount: count,
  damageType: "fire",
  crit: false,
  attackerTokenId: null,
  targetTokenId: OGRE.id,
  ...changes,
});
const asked = () =>
  screen.queryAllByRole("listitem").map((row) => row.querySelector("p")?.textContent);

test("the game master decides about each hit once", async () => {
  const pending = [
    hit(1, { crit: true, damageType: null, attackerTokenId: BRAMBLE.id }),
    hit(2, { targetTokenId: "elsewhere" }),
    hit(3),
    hit(4),
  ];
  const table = aTable({ myRole: "gm", tokens: [BRAMBLE, OGRE], pending });
  const { cf, tells } = await openAtTable(<ApprovalBox />, table);
  const rows = [
    "Critical! Apply 1 damage to Ogre from Bramble?",
    "Apply 2 fire damage to a token from someone?",
    "Apply 3 fire damage to Ogre from someone?",
    "Apply 4 fire damage to Ogre from someone?",
  ];
  // Four hits wait and three show; the fourth is counted in the line below them.
  expect([asked(), isShown("1 more waiting")]).toEqual([rows.slice(0, 3), true]);

  const pressFirst = (name: string) =>
    settle(() => fireEvent.click(screen.getAllByRole("button", { name })[0] as Element));
  host.answers("campfire.request", NOT_REACHED);
  await pressFirst("Apply");
  // After a failed request the hit is still there and can be decided again.
  expect([asked(), cf.getState().message]).toEqual([rows.slice(0, 3), "No line."]);

  // The answer is held so that the second press falls while the first is still under way.
  const answer = host.holds("campfire.request");
  await pressFirst("Apply");
  await pressFirst("Apply");
  await answer(ok(null));
  // Two requests in all: the one that failed and one for the two presses. The first hit is gone,
  // and the fourth has moved into view.
  expect([asked(), sent().length]).toEqual([rows.slice(1), 2]);

  // Somebody else has decided, and the list comes anew.
  host.answers("campfire.request", { ok: false, error: "not_found", message: "Gone." });
  await pressFirst("Skip");
  // A hit that the server no longer knows leaves the list too, and its message is shown.
  expect([asked(), cf.getState().message]).toEqual([rows.slice(2), "Gone."]);

  await pressFirst("Change amount");
  await type("Damage to apply", "0");
  // News arrives while the amount is being typed. The row is keyed by the hit's id, so it keeps
  // its form and the typed 0.
  await tells("campfire:pending", { pending: [hit(3), hit(4), hit(5)] });
  host.answers("campfire.request", ok(null));
  await press("Apply 0");
  // The first two requests were both for hit-1. An amount of 0 must be sent as 0 and not be taken
  // for a missing one.
  expect(sent().slice(2)).toEqual([
    ["pending/hit-2/skip", {}],
    ["pending/hit-3/apply", { amount: 0 }],
  ]);
  expect(asked()).toEqual([rows[3], "Apply 5 fire damage to Ogre from someone?"]);
});

test("my first character rolls for its life, until it is back", async () => {
  const sheet = (hp: number, successes = 0) =>
    sheetWith({ hp: { current: hp, max: 9 }, deathSaves: { successes } });
  // Thorn is down from the start, yet no card shows, because the first character still has 4 hit
  // points.
  const second = aCharacter({ id: idOf(5), name: "Thorn", ...sheet(0) });
  const characters = [aCharacter(sheet(4)), second];
  const { cf, tells } = await openAtTable(<DyingCard />, aTable({ characters }));
  expect(screen.queryByRole("alertdialog")).toBe(null);

  await tells("campfire:character", { op: "upsert", character: aCharacter(sheet(0, 2)) });
  expect(screen.getByRole("alertdialog", { name: "Bramble is down" })).toBeTruthy();
  expect(screen.getByRole("img", { name: "2 of 3 successes" })).toBeTruthy();
  // Held, so the button can be seen in its busy state before the result comes.
  const answer = host.holds("campfire.request");
  await press("Roll a death save");
  expect(button("Rolling…").disabled).toBe(true);
  await answer(ok({ outcome: "failure", roll: aRoll({ total: 7 }) }));
  // A failure does not end the dying, so its line is on the card and no table message is left.
  expect([isShown("Death save: 7, a failure."), cf.getState().message]).toEqual([true, null]);
  // The second half of a double click.
  await settle(() => fireEvent.click(button("Roll a death save"), { detail: 2 }));
  // Still the one request from the first press.
  expect(sent().length).toBe(1);

  // The news of it comes first, and takes the card away.
  const last = host.holds("campfire.request");
  await press("Roll a death save");
  // Comes between the press and its answer: at 1 hit point the card is gone before the result is
  // known.
  await tells("campfire:character", { op: "upsert", character: aCharacter(sheet(1)) });
  await last(ok({ outcome: "revived", roll: aRoll({ total: 20 }) }));
  // The card is away, so the message alone tells how the roll went.
  expect([screen.queryByRole("alertdialog"), cf.getState().message]).toEqual([
    null,
    "Death save: 20, a 20! Bramble is back up with 1 HP.",
  ]);
});
