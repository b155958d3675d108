/*
 * Works the two gear steps through their buttons and fields, then compares the build that comes of
 * it. StartingGear runs on a small table of one line, EquipmentStep on items that the host answers
 * with. The build is read through a function, which has to be called again after each press to see
 * the newest state.
 */
import { fireEvent, screen, within } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { showStep } from "../../../../../tests/pages/builderStep";
import { host, settle } from "../../../../../tests/pages/host";
import { ok } from "../../../../../tests/pages/mainScreen";
import { isShown, press, wait } from "../../../../../tests/pages/person";
import { signIn } from "../../../../../tests/pages/signIn";
import { anItem, aWeapon } from "../../../../../tests/rulesReference";
import type { ClassGear } from "../../../rules/gearTable";
import { resolveGear } from "../../../rules/startingGear";
import { EquipmentStep } from "./EquipmentStep";
import { StartingGear } from "./StartingGear";

/**
 * The prices add up to the gold of the option below: 6 and 4 make 10.
 */
const ITEMS = [
  aWeapon("axe", "Axe", { cost: 6 }),
  aWeapon("dagger", "Dagger", { cost: 4 }),
  anItem({ id: "arrow", name: "Arrow", kind: "ammo", cost: 0.05 }),
];
/**
 * Nothing in ITEMS has the id "moon-cheese", so the text falls back to the id, and without a
 * quantity no number stands before it.
 */
const TABLE: ClassGear = {
  choices: [
    {
      options: [
        { label: "Two weapons", items: [], picks: [{ from: "martial", count: 2 }] },
        { label: "Gold", items: [], gold: 10, shop: true },
      ],
    },
  ],
  always: [{ id: "arrow", qty: 20 }, { id: "moon-cheese" }],
};

/**
 * The gear is resolved within the render, so that the budget and the shop follow each press.
 */
const startWithGear = () =>
  showStep((props) => (
    <StartingGear
      {...props}
      table={TABLE}
      items={ITEMS}
      resolved={resolveGear(TABLE, props.build.gear, ITEMS)}
      className="Fighter"
      backgroundGold={15}
    />
  ));

/**
 * Every offer has buttons of the same names, so the search is kept to the group that bears the
 * item's name.
 */
const of = (item: string, name: string) =>
  within(screen.getByRole("group", { name: item })).getByRole("button", { name });
/**
 * click() alone moves no focus, so the button gets it first, as it would from the keyboard.
 */
const pressOf = (item: string, name: string) =>
  settle(() => {
    of(item, name).focus();
    of(item, name).click();
  });

test("the shop sells what the gold is enough for, until somebody takes the package after all", async () => {
  const { build } = startWithGear();
  expect(isShown("20 Arrows, moon-cheese")).toBe(true);
  await press("Gold");
  await settle(() => screen.getByRole("radio", { name: "Weapons" }).click());
  await pressOf("Axe", "+ Add");
  // What was pressed has gone; the keyboard goes on from what stands there now.
  expect(document.activeElement).toBe(of("Axe", "Take one more"));
  // Changes nothing: 4 gold are left and another axe costs 6. The button is only aria-disabled, so
  // the click does arrive, and its handler turns it down.
  await pressOf("Axe", "Take one more");
  expect(build()?.gear.bought).toEqual(["axe"]);
  await pressOf("Dagger", "+ Add");
  expect([build()?.gear.bought, isShown("Shop · 0 cp left")]).toEqual([["axe", "dagger"], true]);
  await pressOf("Axe", "Take one less");
  expect(isShown("Shop · 6 gp left")).toBe(true);

  // An option without a shop empties bought, so the dagger goes too.
  await press("Two weapons");
  expect([build()?.gear, isShown(/^Shop/)]).toEqual([
    { options: [0], picks: {}, bought: [] },
    false,
  ]);
});

test("an option that is chosen again has its picks made anew", async () => {
  const { build } = startWithGear();
  await press("Two weapons");
  // The pick has a count of 2 and so gives two selects; the second one's key ends in 1.
  const [, second] = screen.getAllByLabelText<HTMLSelectElement>("Choose a martial weapon");
  await settle(() => {
    if (second) second.value = "dagger";
    second?.dispatchEvent(new Event("change", { bubbles: true }));
  });
  expect(build()?.gear.picks).toEqual({ "c0.0.1": "dagger" });
  // The tag of a chosen card is part of its name by now.
  await press("Two weapons ✓ Chosen");
  expect(build()?.gear.picks).toEqual({});
});

test("without a table, each piece is taken and given back by itself", async () => {
  // With fake timers, wait can step over the pause before the search; its 150 has to cover
  // PAUSE_MS.
  vi.useFakeTimers();
  signIn();
  host.answers("campfire.request", ok({ items: ITEMS }));
  const { build } = showStep((props) => <EquipmentStep {...props} />);
  await wait(150);
  await pressOf("Axe", "+ Add");
  await pressOf("Dagger", "+ Add");
  // The second half of a double click on "+ Add".
  await settle(() => fireEvent.click(of("Dagger", "Take one more"), { detail: 2 }));
  // Counts, unlike the click before it, whose detail of 2 marked it as a second half.
  await pressOf("Axe", "Take one more");
  const taken = () => build()?.equipment.map(({ id }) => id);
  expect([taken(), isShown("✓ Added ×2")]).toEqual([["axe", "dagger", "axe"], true]);
  // The chip takes away the first axe, by its place. The minus button then takes the one that is
  // left and keeps the dagger.
  const [first] = screen.getAllByRole("button", { name: "Remove Axe" });
  await settle(() => first?.click());
  expect(taken()).toEqual(["dagger", "axe"]);
  await pressOf("Axe", "Take one less");
  expect(taken()).toEqual(["dagger"]);
});
