/*
 * Checks the panel of short sheets beside the map: first shownId by itself, which decides whose
 * sheet is shown, then the drawn panel with its rolls, its form for new characters, its portraits
 * and its link to an outside sheet. The drawn tests sign in, put a made-up table on the page,
 * press what a person would press and compare the requests sent and the state of the table.
 */
import { screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { isShown, picksPicture, press, said, type } from "../../../../tests/pages/person";
import { sent } from "../../../../tests/pages/sentAtTable";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aUser } from "../../../../tests/records";
import { aCharacter, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { SheetPanel } from "./SheetPanel";
import { shownId } from "./shown";

const [MINE, THEIRS, GOBLIN] = [idOf(1), idOf(2), idOf(3)];
const hp = { current: 4, max: 8, temp: 2 };
const summary = { race: "", classLine: "Bard 2", level: 2, hp, ac: 13, conditions: [] };
/**
 * Takes the sheet out, since a record that is not full has a summary in its place.
 */
const { sheet: _, ...person } = aCharacter();
const FRIEND: Character = {
  ...person,
  id: THEIRS,
  name: "Pim",
  ownerId: null,
  full: false,
  summary,
};
/**
 * The order matters: the goblin comes first, and the first two are those that the game master's
 * case keeps.
 */
const CHARACTERS = [
  aCharacter({ id: GOBLIN, name: "Nib", kind: "npc", ownerId: null }),
  FRIEND,
  aCharacter({ id: MINE }),
];

// A pick goes before the selection on the map, and that before one's own character. A pick that
// isn't allowed counts as none, so the player who picked the goblin gets their own. A selected
// character that the table doesn't know still wins, rather than giving way to another.
test.each([
  ["my own, when nothing else is chosen", "player", null, null, MINE],
  ["whoever is selected on the map", "player", null, THEIRS, THEIRS],
  ["nobody I know, when that is selected", "player", null, idOf(9), idOf(9)],
  ["the picked one before all others", "player", THEIRS, GOBLIN, THEIRS],
  ["none that I may not pick", "player", GOBLIN, null, MINE],
  ["the game master's first", "gm", null, null, GOBLIN],
] as const)("shows %s", (_, role, picked, selected, shown) => {
  const isGm = role === "gm";
  const token = aToken({ characterId: selected });
  // Leaves out the character of the person signed in, so that the first of the list has to be what
  // is found.
  const characters = isGm ? CHARACTERS.slice(0, 2) : CHARACTERS;
  const t = aTable({ characters, tokens: [token] });
  // With null for selected, the token is on the table but not selected.
  expect(shownId({ t, me: aUser(), isGm, selectedId: selected && token.id }, picked)).toBe(shown);
});

async function open(changes: Parameters<typeof aTable>[0]) {
  signIn();
  return openAtTable(<SheetPanel />, aTable(changes));
}

test("a player's numbers, and how they roll", async () => {
  // Strength 8 makes the −1 of the check and of its roll.
  const abilities = { str: 8, dex: 10, con: 13, int: 10, wis: 10, cha: 10 };
  // The note gives the staff a second way to hit, with 1d8 in place of its 1d6.
  const attacks = [{ id: "a", name: "Staff", damage: "1d6", notes: "Two hands: 1d8" }];
  await open({ characters: [aCharacter({ sheet: { abilities, attacks } })], tokens: [] });
  await press("Roll a Strength check (−1)");
  // One press makes two rolls, first to hit and then for the damage.
  await press("Staff (two hands) +0 1d8");
  expect(sent().map(([, , body]) => body)).toEqual(
    [
      ["1d20-1", "Bramble: Strength check"],
      ["1d20", "Bramble: Staff (two hands) to hit"],
      ["1d8", "Bramble: Staff (two hands) damage"],
    ].map(([expression, label]) => ({
      expression,
      label,
      characterId: aCharacter().id,
      visibility: "all",
    })),
  );
});

test("whoever has no character is led to one, and sees of others what everybody may", async () => {
  const { cf } = await open({ characters: [FRIEND] });
  // A table that holds only somebody else's character still leads to making one; Pim shows up only
  // once selected.
  expect([isShown("Make your character"), isShown("Pim")]).toEqual([true, false]);
  // Both calls of aToken give the same default id, so the token selected here is the one that
  // belongs to Pim below.
  await settle(() => cf.setState({ selectedId: aToken().id }));
  await settle(() =>
    cf.setState(({ t }) => ({ t: { ...t, tokens: [aToken({ characterId: THEIRS })] } })),
  );
  screen.getByRole("img", { name: "4 of 8 hit points, 2 temporary" });
  await press("Open Pim's sheet");
  expect(cf.getState().sheetId).toBe(THEIRS);
});

test("a new character needs a name, and opens its sheet once", async () => {
  const { cf } = await open({ myRole: "gm", tokens: [] });
  await press("New NPC");
  expect([sent(), cf.getState().message]).toEqual([[], "Give them a name first."]);
  // The blanks around the name have to be gone from the request.
  await type("Character name", " Nib ");
  const answer = host.holds("campfire.request");
  await press("New NPC");
  // Pressed while the NPC is still on its way, so it must not make a second character.
  await press("New player character");
  await answer(ok(CHARACTERS[0]));
  expect(sent()).toEqual([["POST", "characters", { kind: "npc", name: "Nib" }]]);
  expect([cf.getState().sheetId, cf.getState().t.characters.length]).toEqual([GOBLIN, 1]);
  expect(said("alert")).toBeUndefined();
});

const [OLD, NEW, OWN] = [idOf(11), idOf(12), idOf(13)];

// First the character gets the new picture, then its tokens, and only if the first step worked.
// When it fails, the upload has been done but no token is touched.
test.each([
  ["goes to the tokens that show none or the old one", true, [null, OLD]],
  ["goes nowhere when the character did not get it", false, []],
])("a new portrait %s", async (_, works, given) => {
  const character = aCharacter({ portraitFileId: OLD });
  const { id: characterId } = character;
  // The third token has a picture of its own and keeps it. With the token without one and the
  // token with the old one, success makes three changes in all, the character's included.
  const pictures = [null, OLD, OWN];
  const tokens = pictures.map((imageFileId, at) =>
    aToken({ id: idOf(20 + at), characterId, imageFileId }),
  );
  await open({ myRole: "gm", characters: [character], tokens });
  host.answers("campfire.upload", ok({ id: NEW }));
  host.answers("campfire.request", works ? ok({ ...character, portraitFileId: NEW }) : NOT_REACHED);
  picksPicture("bramble.png");
  await press("Change Bramble's portrait");
  // Gives the requests for the tokens, which follow the character's answer, time to go out.
  await settle();
  const changed = tokens.filter(({ imageFileId }) => given.includes(imageFileId as never));
  expect(sent()).toEqual([
    ["PATCH", characterId, { portraitFileId: NEW }],
    ...changed.map(({ id }) => ["PATCH", id, { imageFileId: NEW }]),
  ]);
});

// Only an https address becomes a link. An address with another scheme leaves the link out
// altogether.
test.each([
  ["https://sheets.example/7", true],
  ["javascript:alert(1)", false],
  ["http://sheets.example/7", false],
])("%s as the address of an outside sheet: a link is %s", async (ddbUrl, isLink) => {
  await open({ characters: [aCharacter({ ddbUrl })] });
  expect(isShown("Open the D&D Beyond sheet ↗")).toBe(isLink);
});
