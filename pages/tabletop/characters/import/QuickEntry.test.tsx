import { fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { builderData } from "../../../../tests/rulesReference";
import { aCharacter } from "../../../../tests/tabletopRecords";
import type { CharacterSheet } from "../../rules/sheet";
import { QuickEntry } from "./QuickEntry";

const CLASSES = "Class and level (e.g. “Ranger 5” or “Fighter 3 / Wizard 2”)";

/** A number counts once its field is left. */
async function enter(label: string, value: string): Promise<void> {
  await type(label, value);
  await settle(() => fireEvent.blur(field(label)));
}

async function open(partyLevel = 1) {
  signIn();
  const onMade = vi.fn();
  const table = await openAtTable(
    <QuickEntry rules="2014" partyLevel={partyLevel} onBack={() => {}} onMade={onMade} />,
  );
  host.answers("campfire.request", ok(builderData()));
  return { ...table, onMade };
}

const sent = () =>
  host
    .calls("campfire.request")
    .filter(([, path]) => String(path).endsWith("/characters"))
    .map(([, , body]) => body as { name: string; sheet: CharacterSheet });

test("the numbers that were copied in make a sheet, which is checked and created once", async () => {
  const { cf, onMade } = await open(4);
  expect(field(CLASSES).value).toBe("Fighter 4");
  await type(CLASSES, "Fighter 3 / Wizard 2");
  await enter("STR", "");
  await enter("DEX", "0");
  await enter("INT", "15");
  await enter("HP max", "45");
  await enter("Speed", "0");
  await press("Dexterity");
  for (const skill of ["Stealth", "Arcana", "Arcana", "History", "History", "History ★"])
    await press(skill);
  await press("Check it");

  expect(screen.getAllByRole("listitem").map(({ textContent }) => textContent)).toEqual([
    "✓Fighter 3 / Wizard 2",
    "✓AC 10 · HP 45 · Speed 0 ft",
  ]);
  expect(isShown("Fighter 3 / Wizard 2 · from what you copied in")).toBe(true);
  expect(button("Bring them to the table").disabled).toBe(true);
  await type("Name", " Bramble ");
  // On the way to 48 it is 4: no reason to lose hit points.
  await type("HP max", "4");
  await enter("HP max", "48");
  await enter("AC", "0");

  const answer = host.holds("campfire.request");
  await press("Bring Bramble to the table");
  button("Saving…").click();
  await answer(NOT_REACHED);
  expect(cf.getState().message).toBe(NOT_REACHED.message);
  const made = aCharacter();
  host.answers("campfire.request", ok(made));
  await press("Bring Bramble to the table");
  expect(sent()).toHaveLength(2);
  expect(sent()[1]).toMatchObject({
    kind: "pc",
    name: "Bramble",
    sheet: {
      abilities: { str: 10, dex: 10, int: 15 },
      ac: 10,
      hp: { current: 45, max: 48 },
      speed: 0,
      saves: { dex: true },
      skills: { stealth: 1, arcana: 2 },
      hitDice: [
        { die: 10, max: 3 },
        { die: 6, max: 2 },
      ],
      spellcasting: { ability: null, slots: [{ max: 3 }, ...Array(8).fill({ max: 0 })] },
    },
  });
  expect(onMade).toHaveBeenCalledExactlyOnceWith(expect.objectContaining({ id: made.id }));
});

test("back from the check everything stands as it was typed", async () => {
  await open();
  expect(field(CLASSES).value).toBe("");
  await type("Anything else (features, items, notes)", "Hums.");
  await press("Check it");
  expect(isShown("Class and level: fill it in on the sheet after")).toBe(true);
  await press("Back");
  expect(field("Anything else (features, items, notes)").value).toBe("Hums.");
});
