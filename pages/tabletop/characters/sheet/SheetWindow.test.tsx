/*
 * Opens one character's sheet window on a table and works its controls, then compares the hit
 * points on the sheet, the message shown and the requests sent. Where timing matters, a test holds
 * the answer to a request back, changes the sheet in between and then lets the answer come,
 * because the result has to count from the sheet as it is by then.
 */
import { fireEvent, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { Token } from "../../../../bridge/records/tabletop/Token";
import { host, settle } from "../../../../tests/pages/host";
import { ok } from "../../../../tests/pages/mainScreen";
import { button, field, press, type } from "../../../../tests/pages/person";
import { sent } from "../../../../tests/pages/sentAtTable";
import { openSheet } from "../../../../tests/pages/sheetAtTable";
import { aCharacter, aRoll, aToken } from "../../../../tests/tabletopRecords";
import { useDiscarding } from "../../../foundation/layers/ways";
import { NO_DEATH_SAVES } from "../../rules/sheet";
import { Overview } from "../overview/Overview";
import { SheetWindow } from "./SheetWindow";

vi.mock("../overview/Overview", () => ({ Overview: vi.fn(() => null) }));
vi.mock("../../basics/reference", () => ({ loadBuilder: vi.fn() }));

const BRAMBLE = aCharacter();
const { id } = BRAMBLE;

/**
 * Starts at 10 of 20 hit points; an hp passed in replaces that whole. Without tokens the character
 * is not on the map, so the window counts for itself. The returned hp reads the sheet anew at each
 * call.
 */
async function open(sheet: object, tokens: Token[] = []) {
  const shown = await openSheet(
    <SheetWindow characterId={id} onClose={() => {}} />,
    aCharacter({ sheet: { hp: { current: 10, max: 20, temp: 0 }, ...sheet } }),
    { tokens },
  );
  const hp = () => {
    const { current, temp } = shown.sheet().hp;
    return [current, temp];
  };
  return { ...shown, hp };
}

// Damage uses up temporary points first: 7.9 counts as 7, 5 of it go to the cushion and 2 to the
// 10, which leaves 8. Healing stops at the maximum and leaves the cushion alone. Temporary points
// don't add up: the larger of 5 and 3 stays, and 5000 is cut to 999.
test.each([
  ["Damage", "7.9", [8, 0]],
  ["Damage", "99", [0, 0]],
  ["Heal", "99", [20, 5]],
  ["Temp", "3", [10, 5]],
  ["Temp", "5000", [10, 999]],
])("%s of %s, for somebody who isn't on the map", async (name, typed, left) => {
  const { hp } = await open({ hp: { current: 10, max: 20, temp: 5 } });
  await type("Amount", typed);
  await press(name);
  expect(hp()).toEqual(left);
});

test.each(["", "0", "-3", "ten"])("'%s' hurts nobody", async (typed) => {
  const { cf, hp } = await open({});
  await type("Amount", typed);
  await press("Damage");
  expect([hp(), cf.getState().message]).toEqual([[10, 0], "Type an amount first."]);
});

// The sheet keeps its 10 here, and only the request carries the 7. Counting on the sheet as well
// could take the same hit off twice.
test("on the map, the server counts", async () => {
  const { hp } = await open({}, [aToken({ characterId: id })]);
  await type("Amount", "7");
  await press("Damage");
  expect([hp(), sent()]).toEqual([[10, 0], [["POST", "damage", { amount: 7 }]]]);
});

test("the largest hit die goes first, and heals what has been left by the time that it falls", async () => {
  const hitDice = [
    { die: 8, max: 2, used: 0 },
    { die: 10, max: 1, used: 0 },
  ];
  const { cf, hp } = await open({ hitDice });
  const answer = host.holds("campfire.request");
  await press("Hit dice: 3 of 3 left. Spend one to heal");
  // The second press comes while the first roll is still out, and must not lead to another
  // request.
  await press("Hit dice: 3 of 3 left. Spend one to heal");
  expect(sent()).toMatchObject([["POST", "rolls", { expression: "1d10" }]]);
  // The roll of 6 then heals from 2 to 8. Had the window counted from the 10 at the time of the
  // press, it would say 16.
  const hurt = { current: 2, max: 20, temp: 0 };
  await settle(() => cf.getState().ctl.sheets.change(id, (sheet) => ({ ...sheet, hp: hurt })));
  host.holds("campfire.request");
  await answer(ok(aRoll({ total: 6 })));
  expect(hp()).toEqual([8, 0]);
  button("Hit dice: 2 of 3 left. Spend one to heal");
});

test("nothing heals the dead", async () => {
  const deathSaves = { ...NO_DEATH_SAVES, dead: true };
  const hp = { current: 0, max: 20, temp: 0 };
  const sheet = await open({ hp, deathSaves, hitDice: [{ die: 8, max: 1, used: 0 }] });
  await type("Amount", "7");
  for (const name of ["Heal", "Hit dice: 1 of 1 left. Spend one to heal"]) {
    // Emptied before each press, so that the second message can't be the one left over from the
    // first.
    await settle(() => sheet.cf.setState({ message: null }));
    await press(name);
    expect(sheet.cf.getState().message).toBe("Bramble is dead; healing doesn't bring them back.");
  }
  // No roll went out either: death is looked up before the die is thrown, not only when the
  // healing is written.
  expect([sheet.hp(), sent().filter(([, what]) => what === "rolls")]).toEqual([[0, 0], []]);
});

// The character is alive at the press, so the first look at death lets the roll go. A second look,
// when the total is written, has to stop it, and the die is not marked as spent.
test("a hit die that falls after a death heals nobody", async () => {
  const { cf, hp } = await open({ hitDice: [{ die: 8, max: 1, used: 0 }] });
  const answer = host.holds("campfire.request");
  await press("Hit dice: 1 of 1 left. Spend one to heal");
  const dead = {
    hp: { current: 0, max: 20, temp: 0 },
    deathSaves: { ...NO_DEATH_SAVES, dead: true },
  };
  await settle(() => cf.getState().ctl.sheets.change(id, (sheet) => ({ ...sheet, ...dead })));
  host.holds("campfire.request");
  await answer(ok(aRoll({ total: 6 })));
  expect(hp()).toEqual([0, 0]);
});

test("nobody rests while something is not saved", async () => {
  const { cf } = await open({});
  await settle(() => cf.getState().ctl.sheets.change(id, (sheet) => ({ ...sheet, ac: 17 })));
  await press("Long rest");
  await press("Level up");
  // Each press tries to save first. No POST follows, so no rest was taken over the unsaved armor
  // class.
  expect(sent().map(([method]) => method)).toEqual(["PATCH", "PATCH"]);
  button("Level up");
});

// A browser gives the second click of a double click a detail of 2. Only that half is sent here,
// so nothing at all may be posted.
test("a double click spends one hit die, and rests once", async () => {
  await open({ hitDice: [{ die: 8, max: 2, used: 0 }] });
  for (const name of ["Hit dice: 2 of 2 left. Spend one to heal", "Long rest"])
    await settle(() => fireEvent.click(button(name), { detail: 2 }));
  expect(sent().filter(([method]) => method === "POST")).toEqual([]);
});

test("a feature that is half written goes with its tab only after a yes", async () => {
  await open({});
  const openTab = (name: string) =>
    settle(() => fireEvent.click(screen.getByRole("tab", { name })));
  await openTab("Features");
  await type("New feature name", "Favored Enemy");
  await openTab("Notes");
  // The tab has not changed yet: the typed name holds it back until the question is answered.
  expect(field("New feature name").value).toBe("Favored Enemy");
  // This is the yes. If no question were waiting, the call would do nothing and the search for the
  // Notes panel would fail.
  await settle(() => useDiscarding.getState().discard?.());
  screen.getByRole("tabpanel", { name: "Notes" });
});

test("a hit draws no tab anew", async () => {
  const { tells } = await open({ classes: [{ name: "Bard", level: 2 }] });
  const drawn = vi.mocked(Overview);
  // Forgets the drawing done while the window opened.
  drawn.mockClear();
  const sheet = { ...BRAMBLE.sheet, hp: { current: 4, max: 20, temp: 0 } };
  await tells("campfire:character", { op: "upsert", character: { ...BRAMBLE, sheet } });
  // Proves that the new hit points did arrive; otherwise the check below would pass just because
  // nothing had happened.
  screen.getByRole("img", { name: "4 of 20 hit points" });
  expect(drawn).not.toHaveBeenCalled();
});
