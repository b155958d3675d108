import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { host, settle } from "../../../../tests/pages/host";
import { button, isShown, press } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aUser } from "../../../../tests/records";
import { aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { Learning } from "./Learning";

const MARKS = ["campfire.tour.gm", "campfire.tour.player"];

const open = (changes: Parameters<typeof aTable>[0] = {}) =>
  openAtTable(
    <>
      <textarea aria-label="Beside it" />
      <main tabIndex={-1}>The table</main>
      <Learning />
    </>,
    aTable(changes),
  );
const openName = () => screen.queryByRole("dialog")?.getAttribute("aria-label");
const hit = (key: string) =>
  settle(() => fireEvent.keyDown(document.activeElement ?? document.body, { key }));
const marks = () => MARKS.map((key) => localStorage.getItem(key));

beforeEach(() => {
  signIn();
  for (const key of MARKS) localStorage.removeItem(key);
});

test("a player's first tour goes to and fro, and anew after the help", async () => {
  await open();
  const places = [openName()];
  for (const key of ["ArrowLeft", "ArrowRight", "ArrowRight"]) {
    await hit(key);
    places.push(openName());
  }
  expect(places).toEqual([1, 1, 2, 3].map((step) => `Campfire tour, step ${step} of 7`));
  await press("How Campfire works");
  expect(openName()).toBe("How Campfire works");
  await hit("Escape");
  expect(openName()).toBe("Campfire tour, step 1 of 7");

  for (let step = 0; step < 9; step++) await hit("ArrowRight");
  expect([openName(), ...marks()]).toEqual(["Campfire tour, step 7 of 7", null, null]);
  await press("Done");
  expect([openName(), ...marks()]).toEqual([undefined, null, "done"]);
});

test.each(["help", "practice"])(
  "over the table, the %s tells what that waits for",
  async (cover) => {
    const { cf, tells } = await open();
    await settle(() => cf.setState({ [cover]: true }));
    await tells("campfire:notice", { text: "We begin in 5 minutes" });
    expect(isShown("We begin in 5 minutes")).toBe(true);
  },
);

test("who goes back to the first step by its button can go on by keys", async () => {
  await open();
  await press("Next");
  await press("Back");
  expect(document.activeElement).toBe(button("Next"));
});

test("a game master has a tour of their own, once the campaign is set up", async () => {
  localStorage.setItem("campfire.tour.player", "done");
  const { cf } = await open({ myRole: "gm", scene: null });
  expect(openName()).toBe("Campfire tour, step 1 of 6");
  await settle(() => cf.setState({ setup: 1 }));
  expect(openName()).toBeUndefined();
  await settle(() => cf.setState({ setup: null }));
  expect([openName(), isShown("Practice first")]).toEqual(["Campfire tour, step 1 of 6", false]);
  await hit("Escape");
  expect([openName(), ...marks()]).toEqual([undefined, "done", "done"]);
});

test("the tour makes way for a player whom a fight waits for, and for an open window", async () => {
  const [mine, wolf] = [idOf(1), idOf(2)];
  const tokens = [aToken({ id: mine, controlledBy: [aUser().id] }), aToken({ id: wolf })];
  const fight = { turn: 0, round: 1, rolling: false };
  const entries = [mine, wolf].map((tokenId) => ({ tokenId, name: "", init: 9 }));
  const { cf, tells } = await open({ tokens });
  const seen = [openName()];
  for (const change of [{ rolling: true, current: null }, { current: mine }, { current: wolf }]) {
    await tells("campfire:combat", { combat: { ...fight, entries, ...change } });
    seen.push(openName());
  }
  // A sheet lies over what it would show.
  for (const windows of [1, 0]) {
    await settle(() => cf.setState({ windows }));
    seen.push(openName());
  }
  const first = "Campfire tour, step 1 of 7";
  expect(seen).toEqual([first, undefined, undefined, first, undefined, first]);
});

test("the tour waits for who writes beside the table", async () => {
  const { cf } = await open();
  await press("Skip the tour");
  localStorage.clear();
  const field = screen.getByRole("textbox", { name: "Beside it" });
  field.focus();
  await settle(() => cf.setState({ isGm: true }));
  expect(openName()).toBeUndefined();
  await settle(() => screen.getByRole("main").focus());
  expect(openName()).toBe("Campfire tour, step 1 of 6");
});

test("without a storage no tour begins by itself", async () => {
  vi.spyOn(globalThis, "localStorage", "get").mockImplementation(() => {
    throw new Error("locked");
  });
  await open();
  expect(openName()).toBeUndefined();
});

test("who practises first has seen the tour, and the server nothing of it", async () => {
  const { cf } = await open();
  await press("Practice first");
  expect([openName(), ...marks()]).toEqual(["Practice table", null, "done"]);
  const asked = host.calls("campfire.request").length;
  const said = (text: string) =>
    screen.getAllByRole("status").some((each) => each.textContent === text);
  const goblin = () => screen.getAllByRole("button", { name: /^Goblin/ })[0] as Element;
  const lyra = () => screen.getByRole("button", { name: /^Lyra/ });
  const tried = () => said("✓ Nice. On to the next step.");

  await press("Next");
  expect(tried()).toBe(false);
  await settle(() => fireEvent.keyDown(goblin(), { key: "ArrowLeft" }));
  expect(tried()).toBe(false);
  await settle(() => fireEvent.keyDown(lyra(), { key: "ArrowRight" }));
  expect(tried()).toBe(true);
  await press("Next");
  // She is selected.
  await hit("t");
  expect(tried()).toBe(false);
  await press("Skip this step");
  await press("Attack with the longbow (+5)");
  expect([tried(), said("Target a goblin first (double-click it).")]).toEqual([false, true]);

  await settle(() => fireEvent.keyDown(goblin(), { key: "Enter" }));
  await hit("t");
  vi.spyOn(Math, "random").mockReturnValue(0.99);
  await press("Attack with the longbow (+5)");
  expect(tried()).toBe(true);
  expect(said("Natural 20! Longbow 25 hits (AC 15): 19 piercing. The goblin falls.")).toBe(true);

  // From the help it begins anew.
  await press("How Campfire works");
  await press("Close");
  expect([openName(), isShown("Step 1 of 7")]).toEqual(["Practice table", true]);
  await hit("Escape");
  expect(openName()).toBeUndefined();
  const { targetId, selectedId } = cf.getState();
  expect([
    host.calls("campfire.request").length,
    host.calls("campfire.move"),
    targetId,
    selectedId,
  ]).toEqual([asked, [], null, null]);
});
