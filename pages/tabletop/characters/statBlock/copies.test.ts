/*
 * Tests how `placeSome` and `editableCopy` make characters and tokens, against a host whose
 * answers are faked. `open` signs in, opens a table with Nib on no map yet, and records what is
 * posted. The tests then compare those records, and the message that the table shows at the end.
 * Failures are chosen by method, path and the number of tokens placed so far.
 */
import { expect, test, vi } from "vitest";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { nimbro } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { placing } from "../../basics/placing/usePlace";
import { normalizeSheet } from "../../rules/normalizeSheet";
import { editableCopy, placeSome } from "./copies";
import type { Creature } from "./creature";

/**
 * Hurt and with temporary points, so that full health shows in a copy. `lore` is added after
 * `normalizeSheet`, to prove that a copy spreads the character's own sheet and not the normalized
 * one.
 */
const NIB = aCharacter({
  name: "Nib",
  kind: "npc",
  ownerId: null,
  sheet: { ...normalizeSheet({ hp: { current: 2, max: 7, temp: 3 } }), lore: "Kept" },
});
/**
 * With no character, each one placed has to be created first. `rerolled` makes a PATCH for the hit
 * points follow each creation.
 */
const GOBLIN: Creature = {
  name: "Goblin",
  slug: "goblin",
  sheet: normalizeSheet({}),
  character: null,
  rerolled: 9,
};
const OWN: Creature = {
  name: "Nib",
  slug: null,
  sheet: normalizeSheet(NIB.sheet),
  character: NIB,
  rerolled: null,
};

/** The server makes what it is asked for, but for what `fails` tells of. */
async function open(fails: (method: string, path: string, count: number) => boolean = () => false) {
  signIn();
  const { cf } = await openAtTable(null, aTable({ myRole: "gm", tokens: [], characters: [NIB] }));
  const made: Partial<Character>[] = [];
  const placed: Token[] = [];
  vi.spyOn(nimbro.campfire, "request").mockImplementation(async (method, path, body) => {
    // Asked before anything is recorded, so a refused request leaves no trace in `made` or
    // `placed`.
    if (fails(method, path, placed.length)) return NOT_REACHED;
    const given = body as object;
    if (path.endsWith("/tokens")) {
      // Numbered from 100, to keep token ids apart from those of characters.
      placed.push(aToken({ ...given, id: idOf(100 + placed.length) }));
      return ok(placed.at(-1));
    }
    if (method === "POST") made.push(given);
    // Echoes what was sent. The push comes first, so the first copy gets `idOf(1)`, and a PATCH
    // after it answers with that same id.
    return ok(aCharacter({ id: idOf(made.length), kind: "npc", ...given }));
  });
  const place = placing(cf);
  return {
    cf,
    made,
    placed,
    put: (creature: Creature, count: number) => placeSome(cf, place, creature, count, true),
  };
}

test("a character comes itself first, then copies of it in full health", async () => {
  const { cf, made, placed, put } = await open();
  await put(OWN, 3);
  // Nib has no token, so the first place goes to Nib without a creation, and just two copies are
  // made.
  expect(placed.map(({ characterId }) => characterId)).toEqual([NIB.id, idOf(1), idOf(2)]);
  expect(made[0]).toMatchObject({
    name: "Nib",
    sheet: { hp: { current: 7, max: 7, temp: 0 }, lore: "Kept" },
  });
  const { message, selectedId } = cf.getState();
  // One creature alone would be selected when placed; with three, nothing is.
  expect([message, selectedId]).toEqual(["3 × Nib on the map, hidden from players.", null]);
  // 59 letters and " (copy)" make 66 characters. The cut at 60 leaves the letters and the space.
  await editableCopy(cf, { ...OWN, name: "N".repeat(59) });
  expect(made.at(-1)?.name).toBe(`${"N".repeat(59)} `);
});

test.each([
  ["a copy without its rolled hit points", "PATCH", 1, "Goblin is on the map (hidden)."],
  ["the third that finds no place", "POST", 3, "2 × Goblin on the map, hidden from players."],
])("%s is told of beside those that are there", async (_, failing, count, line) => {
  // The PATCH fails after its goblin was created, so the token is still placed. The POST fails
  // when two tokens are there, which ends the loop and leaves 2 in the message.
  const { cf, put } = await open(
    (method, path, there) =>
      method === failing && (method === "PATCH" || (path.endsWith("/tokens") && there === 2)),
  );
  await put(GOBLIN, count);
  expect(cf.getState().message).toBe(`${line} ${NOT_REACHED.message}`);
});
