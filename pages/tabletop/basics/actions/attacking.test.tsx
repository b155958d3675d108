import { expect, test, vi } from "vitest";
import type { Character } from "../../../../bridge/records/tabletop/Character";
import { nimbro, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aCharacter, aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { normalizeSheet } from "../../rules/normalizeSheet";
import type { SheetAttack } from "../../rules/sheet";
import { attackWith } from "./attacking";
import { chooseToken } from "./choosing";

const weapon = (attack: object): SheetAttack => {
  const [read] = normalizeSheet({ attacks: [attack] }).attacks;
  if (!read) throw new Error("That is no weapon.");
  return read;
};
const BOW = weapon({ name: "Longbow", kind: "ranged", range: "150/600 ft" });
const GREATSWORD = weapon({ name: "Greatsword (two hands)" });

const SHIELD = { name: "Shield", kind: "shield", equipped: true };
const arrows = (qty: number) => ({ name: "Arrows", qty });
const RANGER = aToken({ id: idOf(1), characterId: aCharacter().id, x: 0, y: 0 });
const OGRE = aToken({ id: idOf(2), name: "Ogre", x: 350, y: 0 });

/** At a table with a ranger and an ogre, 25 ft apart. The server keeps what is saved of the ranger. */
async function open(inventory: object[], changes: Partial<Character> = {}) {
  signIn();
  let kept: Character = {
    ...aCharacter({ sheet: { ...normalizeSheet({ inventory }), lore: "Kept whole" } }),
    ...changes,
  } as Character;
  const table = aTable({ tokens: [RANGER, OGRE], characters: [kept] });
  const { cf } = await openAtTable(null, table);
  const request = vi.spyOn(nimbro.campfire, "request");
  request.mockImplementation(async (method, _path, body) => {
    if (method === "PATCH" && kept.full) kept = { ...kept, ...(body as object) } as Character;
    return ok(kept);
  });
  const fire = vi.fn(async (_target: object, _isFar: boolean) => true);
  return {
    cf,
    fire,
    request,
    attack: (attack = BOW) => attackWith(cf, RANGER, attack, { fire, fallback() {} }),
    left: () => kept.full && (kept.sheet.inventory as { qty: number }[]).map(({ qty }) => qty),
    lore: () => kept.full && kept.sheet.lore,
  };
}

const WITH_SHIELD =
  "Bramble has a shield equipped. Unequip it (Equipment) to use Greatsword with both hands.";
const TOO_FAR = "Out of range: Ogre is 25 ft away (Greatsword (two hands): reach 5 ft).";

test.each([
  ["a shield is in the way, before any range", GREATSWORD, [SHIELD], {}, WITH_SHIELD],
  ["the target is too far away", GREATSWORD, [], {}, TOO_FAR],
  ["monsters are asked for nothing", GREATSWORD, [SHIELD], { kind: "npc" }, TOO_FAR],
  ["nothing is left to shoot", BOW, [arrows(0)], {}, "Bramble is out of arrows."],
] as const)("%s", async (_, attack, inventory, changes, message) => {
  const { cf, fire, attack: begin } = await open([...inventory], changes);
  cf.setState({ targetId: OGRE.id });
  await settle(() => begin(attack));
  expect([cf.getState().message, cf.getState().armed, fire.mock.calls]).toEqual([
    message,
    null,
    [],
  ]);
});

test("without another token as its target, an attack waits for one", async () => {
  const { cf, fire, attack } = await open([]);
  cf.setState({ targetId: RANGER.id });
  await settle(() => attack());
  expect(cf.getState().armed?.name).toBe("Longbow");
  await settle(() => chooseToken(cf, OGRE.id));
  expect([fire.mock.calls, cf.getState().armed, cf.getState().targetId]).toEqual([
    [[OGRE, false]],
    null,
    OGRE.id,
  ]);
});

test("each shot that was rolled costs an arrow, one after another", async () => {
  const { cf, fire, attack, left, lore } = await open([arrows(0), arrows(5)]);
  cf.setState({ targetId: OGRE.id });
  await settle(() => Promise.all([attack(), attack()]));
  expect([left(), cf.getState().message, lore()]).toEqual([
    [0, 3],
    "Arrows: 3 left.",
    "Kept whole",
  ]);

  fire.mockResolvedValueOnce(false);
  await settle(() => attack());
  expect(left()).toEqual([0, 3]);

  await settle(() => Promise.all([attack(), attack(), attack()]));
  expect([left(), cf.getState().message]).toEqual([[0, 0], "That was the last of the arrows."]);
});

test("the last arrow flies once, even when the server has not heard of it yet", async () => {
  const { cf, fire, request, attack, left } = await open([arrows(1)]);
  cf.setState({ targetId: OGRE.id });
  request.mockResolvedValueOnce(NOT_REACHED);
  await settle(() => attack());
  expect([left(), cf.getState().message]).toEqual([[1], "No line."]);
  await settle(() => Promise.all([attack(), attack()]));
  expect([fire.mock.calls.length, cf.getState().message]).toEqual([1, "Bramble is out of arrows."]);
  await settle(() => cf.getState().ctl.sheets.flush(aCharacter().id));
  expect(left()).toEqual([0]);
});
