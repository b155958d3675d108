import { fireEvent, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { openSheet } from "../../../../tests/pages/sheetAtTable";
import { aCharacter, aRoll, aToken, idOf } from "../../../../tests/tabletopRecords";
import type { RollMode } from "../../rules/rollTexts";
import { ActionsSection } from "./ActionsSection";

const { id: characterId } = aCharacter();
const HERO = aToken({ id: idOf(1), characterId, x: 0, y: 0 });
const OGRE = aToken({ id: idOf(2), name: "", x: 700, y: 0 });
const LONGBOW = { id: "bow", name: "Longbow", kind: "ranged", range: "30/600 ft", damage: "1d8" };
const SWORD = { id: "sword", name: "Longsword", damage: "1d8", notes: "Two hands: 1d10" };

interface Options {
  rollWith?: RollMode;
  hasToken?: boolean;
  ownerId?: string;
}

async function open(
  sheet: Record<string, unknown>,
  { rollWith = "normal", hasToken, ...changes }: Options = {},
) {
  const shown = await openSheet(
    <ActionsSection {...{ characterId, rollWith }} />,
    aCharacter({ sheet, ...changes }),
    { tokens: hasToken ? [HERO, OGRE] : [OGRE] },
  );
  shown.cf.getState().setTargetId(OGRE.id);
  return shown;
}

/** What the server was last asked to do. */
const asked = () => host.calls("campfire.request").at(-1)?.[2];

test("without a token it rolls to hit, as often as one likes", async () => {
  await open({ attacks: [LONGBOW] }, { rollWith: "dis" });
  host.answers("campfire.request", ok(aRoll()));
  const before = host.calls("campfire.request").length;
  for (const detail of [1, 2]) {
    await settle(() => fireEvent.click(button("Roll Longbow to hit"), { detail }));
  }
  expect(host.calls("campfire.request").length - before).toBe(2);
  expect(asked()).toMatchObject({
    expression: "2d20kl1",
    label: "Bramble: Longbow to hit (disadvantage)",
  });
});

test.each([
  ["normal", "dis"],
  ["adv", undefined],
  ["dis", "dis"],
] as const)("far away, %s becomes %s, and a double click strikes once", async (rollWith, sent) => {
  const { cf } = await open({ attacks: [LONGBOW] }, { rollWith, hasToken: true });
  const answer = host.holds("campfire.request");
  const before = host.calls("campfire.request").length;
  await press("Roll Longbow to hit");
  await press("Roll Longbow to hit");
  expect(asked()).toMatchObject({ targetTokenId: OGRE.id, advantage: sent });
  await answer(ok({ hit: false }));
  await settle(() => fireEvent.click(button("Roll Longbow to hit"), { detail: 2 }));
  expect(host.calls("campfire.request").length - before).toBe(1);
  expect(cf.getState().message).toBe("Longbow misses the target (long range).");
});

test("an attack waits for its target at once, and strikes when the sheet is saved", async () => {
  const { cf } = await open({ attacks: [SWORD] }, { hasToken: true });
  cf.getState().setTargetId(null);
  cf.getState().openSheet(characterId);
  const answer = host.holds("campfire.request");
  const posts = () => host.calls("campfire.request").filter(([method]) => method === "POST");
  const before = posts().length;
  const { ctl, say } = cf.getState();
  ctl.sheets.change(characterId, (sheet) => ({ ...sheet, inspiration: true }), say);
  await press("Roll Longsword to hit");
  // Later, it would close what has been opened since.
  expect(cf.getState()).toMatchObject({ armed: { name: "Longsword" }, sheetId: null });

  await settle(() => cf.getState().armed?.fire(OGRE, false));
  expect(posts().length).toBe(before);
  await answer(ok(aCharacter()));
  expect(posts().length).toBe(before + 1);
});

test("notes: Enter keeps them and Escape does not, also where two attacks share an id", async () => {
  const { sheet } = await open({ attacks: [SWORD, { ...SWORD, name: "Its twin" }] });
  const notes = () => sheet().attacks.map((attack) => attack.notes);
  expect(screen.getAllByText("Versatile, no shield")).toHaveLength(2);
  const write = async (text: string, key: string) => {
    await press("Its twin notes: Two hands: 1d10 (change)");
    expect(document.activeElement).toBe(field("Its twin notes"));
    await type("Its twin notes", text);
    await settle(() => fireEvent.keyDown(field("Its twin notes"), { key }));
  };
  await write("Lost", "Escape");
  expect(notes()).toEqual([SWORD.notes, SWORD.notes]);
  await write("Kept", "Enter");
  expect(notes()).toEqual([SWORD.notes, "Kept"]);
  expect(document.activeElement).toBe(button("Its twin notes: Kept (change)"));
  await press("Remove Its twin");
  expect(sheet().attacks.map(({ name }) => name)).toEqual(["Longsword"]);
});

test("resources are spent down to none, and those of others only read", async () => {
  const resources = [{ id: "luck", name: "Luck", max: 2, used: 1, reset: "none" }];
  const { sheet } = await open({ resources });
  for (const name of ["Use one Luck", "Use one Luck", "Inspiration ○ none"]) await press(name);
  expect([sheet().resources[0]?.used, sheet().inspiration]).toEqual([2, true]);
  await type("Resource name", " Second Wind ");
  await settle(() => fireEvent.submit(field("Resource name")));
  expect(sheet().resources[1]).toMatchObject({ name: "Second Wind", max: 1, reset: "short" });

  await open({ resources }, { ownerId: idOf(9) });
  const own = screen.getAllByRole("list", { name: "Class resources" }).at(-1);
  expect(own?.querySelectorAll("button:not(:disabled)")).toHaveLength(0);
});
