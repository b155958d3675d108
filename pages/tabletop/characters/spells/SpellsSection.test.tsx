import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import { noteRows } from "../../../../tests/bench/redraws";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { openSheet } from "../../../../tests/pages/sheetAtTable";
import { aSpell } from "../../../../tests/rulesReference";
import { aCharacter, aRoll, aToken, idOf } from "../../../../tests/tabletopRecords";
import type { SheetSpell } from "../../rules/sheet";
import { SpellsSection } from "./SpellsSection";

const ID = aCharacter().id;

const HEX: Partial<SheetSpell> = { slug: "hex", name: "Hex", level: 1, concentration: true };
const SPARK = { slug: "spark", name: "Spark", level: 1, roll: "3d4" };

const withSpells = (spells: Partial<SheetSpell>[], more: object = {}) =>
  aCharacter({ sheet: { spellcasting: { slots: [{ max: 3 }], spells }, ...more } });

async function open(character = withSpells([HEX, SPARK]), table: Partial<TableState> = {}) {
  const section = <SpellsSection wide characterId={ID} rollWith="adv" />;
  const shown = await openSheet(section, character, table);
  host.answers("campfire.request", ok(aRoll()));
  return shown;
}

const sent = (end: string) =>
  host
    .calls("campfire.request")
    .filter(([method, path]) => method === "POST" && `${path}`.endsWith(end))
    .map(([, , body]) => body);

const doubleClick = async (name: string | RegExp) => {
  const control = screen.getByRole("button", { name });
  await settle(() => fireEvent.click(control, { detail: 1 }));
  await settle(() => fireEvent.click(control, { detail: 2 }));
};

test("a spell that is cast spends one slot, rolls once and ends the last one's concentration", async () => {
  const { cf, sheet } = await open(withSpells([HEX, SPARK], { concentration: "Fog" }));
  const used = () => sheet().spellcasting.slots[0]?.used;
  await doubleClick("Cast Spark, rolls 3d4");
  expect([used(), sent("/rolls")]).toEqual([
    1,
    [{ expression: "3d4", label: "Bramble: Spark", characterId: ID, visibility: "all" }],
  ]);
  await doubleClick("Level 1 slot 3");
  expect(used()).toBe(2);

  // Nobody would see the roll.
  cf.setState({ share: { mode: "whisper", to: [] } });
  await press("Cast Spark, rolls 3d4");
  expect([used(), sheet().concentration]).toEqual([2, "Fog"]);
  await press("Cast Hex");
  expect([used(), sheet().concentration]).toEqual([3, "Hex"]);
  expect(cf.getState().message).toBe("Bramble casts Hex.");
  await press("Cast Hex");
  expect(cf.getState().message).toBe("No level 1 spell slots left.");

  cf.setState({ share: { mode: "all", to: [] } });
  await press("Roll a spell attack (+2)");
  expect(sent("/rolls")[1]).toMatchObject({
    expression: "2d20kh1+2",
    label: "Bramble: spell attack (advantage)",
  });
});

test("what is changed of a spell reaches it wherever it has gone, and dice only when they can be rolled", async () => {
  const { cf, sheet, tells } = await open();
  await press("Change Spark");
  await type("Spark dice when cast", "0d6");
  await settle(() => fireEvent.blur(field("Spark dice when cast")));
  expect([sheet().spellcasting.spells[1]?.roll, field("Spark dice when cast").value]).toEqual([
    "3d4",
    "0d6",
  ]);
  expect(cf.getState().message).toBe("You can roll 1 to 100 dice at once.");

  await type("Spark notes", "tickles");
  const others = [{ name: "Hum" }, { ...SPARK, castingTime: "1 action" }, HEX];
  await tells("campfire:character", { op: "upsert", character: withSpells(others) });
  await settle(() => fireEvent.blur(field("Spark notes")));
  await type("Spark dice when cast", " 1d6 ");
  await settle(() => fireEvent.blur(field("Spark dice when cast")));
  const [, spark] = sheet().spellcasting.spells;
  expect(spark).toMatchObject({ roll: "1d6", notes: "tickles", castingTime: "1 action" });
});

test("the keyboard stays at the list when its last spell has gone", async () => {
  await open(withSpells([SPARK]));
  await press("Change Spark");
  await press("Remove Spark");
  expect(document.activeElement?.textContent).toBe("No spells yet.");
});

test("of a hundred spells only the one that changes is drawn again", async () => {
  const many: Partial<SheetSpell>[] = Array.from({ length: 100 }, (_, at) => ({
    name: `Spark ${at}`,
    level: 1,
  }));
  const { tells } = await open(withSpells(many));
  const rows = noteRows("ul[aria-label=Spells] > li");
  const next = many.with(40, { name: "Spark 40", level: 1, roll: "1d4" });
  const character = withSpells(next, { hp: { max: 9, current: 3 } });
  await tells("campfire:character", { op: "upsert", character });
  expect(rows()).toBe(1);
});

test("a spell with a saving throw hits everybody who is chosen, once", async () => {
  const tokens = [
    aToken({ id: idOf(1), name: "Bramble", characterId: ID, x: 700 }),
    aToken({ id: idOf(2), name: "Nib" }),
    aToken({ id: idOf(3), name: "Wick" }),
    aToken({ id: idOf(4), name: "" }),
  ];
  const { cf } = await open(undefined, { tokens });
  const opener = "Cast a spell with a saving throw…";
  expect(button(opener).disabled).toBe(true);
  await settle(() => cf.setState({ targetId: idOf(3) }));
  await press(opener);
  await settle(() => fireEvent.change(field("Who it hits"), { target: { selectedIndex: 1 } }));
  await settle(() => fireEvent.click(screen.getByRole("checkbox", { name: "Nib" })));
  expect(screen.getByRole("group", { name: "2 of 3 in the area roll a save" })).toBeTruthy();

  await type("Damage dice", "2d");
  await press("Cast at 2");
  expect(cf.getState().message).toBe("Dice need a number of sides, like d20.");
  await type("Damage dice", "2d6");
  const answer = host.holds("campfire.request");
  await press("Cast at 2");
  await press("Cast at 2");
  await answer(NOT_REACHED);
  expect(sent("/save-spell")).toEqual([
    {
      casterTokenId: idOf(1),
      targetTokenIds: [idOf(3), idOf(4)],
      dc: 10,
      ability: "dex",
      damage: "2d6",
      half: true,
      name: "Spell",
    },
  ]);
  expect([cf.getState().message, screen.queryByLabelText("Damage dice")]).toEqual([
    "No line.",
    null,
  ]);
});

test("a spell of the rules is added once, also when somebody else was faster", async () => {
  const { sheet, tells } = await open();
  const found = ["Fireball", "Spark"].map((name) => aSpell({ slug: name.toLowerCase(), name }));
  host.answers("campfire.request", ok({ spells: found }));
  await press("+ Add from the rules");
  await screen.findByRole("button", { name: "Add Spark (already on the sheet)" });
  const answer = host.holds("campfire.request");
  await press("Add Fireball");
  await press("Add Fireball");
  const theirs = [HEX, SPARK, { slug: "fireball", name: "Fireball", level: 3, notes: "theirs" }];
  await tells("campfire:character", { op: "upsert", character: withSpells(theirs) });
  await answer(ok(aSpell()));
  expect(sheet().spellcasting.spells.map(({ name, notes }) => notes ?? name)).toEqual([
    "Hex",
    "Spark",
    "theirs",
  ]);
});
