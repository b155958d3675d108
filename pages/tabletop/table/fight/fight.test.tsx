/*
 * Tests the turn order, the prompt for players and the health text, mostly through rendered
 * components and the requests that they send. The builders make a small fight of Pim, Ogre and
 * Wolf, and each test changes only what it is about. Host calls are answered at once, or held back
 * to look at the screen while a request is under way; updates from elsewhere come in through
 * tells.
 */
import { fireEvent, screen } from "@testing-library/react";
import { Profiler } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Combat, Fighter } from "../../../../bridge/records/tabletop/Combat";
import type { TokenBar } from "../../../../bridge/records/tabletop/Token";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, drag, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aUser } from "../../../../tests/records";
import { aTable, aToken, idOf } from "../../../../tests/tabletopRecords";
import { playSound } from "../../../foundation/sounds/playback";
import { hpOf } from "./fighter";
import { InitiativePrompt } from "./InitiativePrompt";
import { TurnOrder } from "./TurnOrder";

// Replaced by a mock, so that nothing plays and the prompt's sound can be counted.
vi.mock("../../../foundation/sounds/playback");

const [PIM, OGRE, WOLF] = [idOf(1), idOf(2), idOf(3)];

/**
 * Rolled and visible unless changed; an init of null makes a fighter who still has to roll.
 */
const aFighter = (tokenId: string, name: string, changes: Partial<Fighter> = {}): Fighter => ({
  tokenId,
  name,
  init: 10,
  hidden: false,
  player: false,
  ...changes,
});
/**
 * Everybody holds 10, so the entries' own order decides who stands where, and Pim has the turn.
 */
const aFight = (changes: Partial<Combat> = {}): Combat => ({
  entries: [aFighter(PIM, "Pim"), aFighter(OGRE, "Ogre"), aFighter(WOLF, "Wolf")],
  turn: 0,
  current: PIM,
  round: 1,
  rolling: false,
  ...changes,
});
/**
 * Only Pim belongs to the signed-in user, which is why her row reads "Pim (you)".
 */
const TOKENS = [
  aToken({ id: PIM, name: "Pim", controlledBy: [aUser().id] }),
  aToken({ id: OGRE, name: "Ogre" }),
  aToken({ id: WOLF, name: "Wolf" }),
];

/**
 * Opens as game master, because the controls under test are not drawn for players.
 */
const open = (changes: Parameters<typeof aTable>[0] = {}) =>
  openAtTable(<TurnOrder />, aTable({ myRole: "gm", tokens: TOKENS, ...changes }));

/** What has been sent since the table was loaded. */
const sent = () =>
  host
    .calls("campfire.request")
    .filter(([method, path]) => method !== "GET" && !`${path}`.endsWith("/presence"))
    .map(([, , body]) => body);
/**
 * Reads the first button of each row, the one that selects the fighter, so the result is the order
 * on the screen and not the one in the store.
 */
const order = () =>
  [...document.querySelectorAll("li")].map((row) => row.querySelector("button")?.textContent);
const leave = (label: string) => settle(() => fireEvent.blur(field(label)));

beforeEach(() => void signIn());

// Each row holds the answer, the lines that the question must contain, and the request bodies in
// order. With no fight yet, both rolling answers send start and then rollAll; a reveal is sent
// before them, so that the creature is already on the tokens layer when the fight starts.
test.each<[string, string[], object[]]>([
  [
    "Reveal and roll",
    [
      "Wisp is hidden.",
      "Reveal it and add it to the fight, or keep it hidden and out of the turn order?",
    ],
    [{ layer: "tokens" }, { op: "start" }, { op: "rollAll" }],
  ],
  [
    "Keep hidden",
    [
      "A creature is hidden.",
      "Reveal it and add it to the fight, or keep it hidden and out of the turn order?",
    ],
    [{ op: "start" }, { op: "rollAll" }],
  ],
  ["Cancel", ["A creature is hidden."], []],
])("%s, where somebody is hidden", async (answer, lines, steps) => {
  // An empty name in the other two cases brings up the "A creature" wording.
  const name = lines[0]?.startsWith("Wisp") ? "Wisp" : "";
  await open({ tokens: [...TOKENS, aToken({ id: idOf(4), name, layer: "gm" })] });
  await press("Roll initiative");
  const question = screen.getByRole("alertdialog", { name: "Hidden creatures" });
  for (const line of lines) expect(question.textContent).toContain(line);
  // Cancel has the focus from the start, so that an Enter by mistake rolls nothing.
  expect(document.activeElement).toBe(button("Cancel"));
  host.answers("campfire.request", ok({ combat: null }));
  await press(answer);
  // After any answer the question is gone and the focus is back on the button that opened it.
  expect(sent()).toEqual(steps);
  expect([screen.queryByRole("alertdialog"), document.activeElement]).toEqual([
    null,
    button("Roll initiative"),
  ]);
});

test("those who are revealed during a fight join it", async () => {
  const hidden = [4, 5, 6].map((at) => aToken({ id: idOf(at), layer: "gm" }));
  await open({ combat: aFight(), tokens: [...TOKENS, ...hidden] });
  await press("Roll initiative");
  expect(isShown("3 creatures are hidden.")).toBe(true);
  host.answers("campfire.request", ok({ combat: aFight() }));
  await press("Reveal and roll");
  // The first three bodies are the layer edits, one for each creature. A fight is already on, so
  // add takes the place of start, with all three ids in one request.
  expect(sent().slice(3)).toEqual([
    { op: "add", tokenIds: hidden.map(({ id }) => id) },
    { op: "rollAll" },
  ]);
});

test("an initiative is sent as a whole number, and what comes from elsewhere counts more", async () => {
  const { tells } = await open({ combat: aFight() });
  const [hers, his] = ["Pim's initiative", "Ogre's initiative"];
  // Four entries, three requests: 12.6 is rounded to 13, a blank clears the number to null, "ten"
  // sends nothing, and 13 goes as it is. Leaving the field is what sends it.
  for (const typed of ["12.6", " ", "ten", "13"]) {
    await type(hers, typed);
    await leave(hers);
  }
  host.answers("campfire.request", NOT_REACHED);
  const set = (init: number | null) => ({ op: "set", tokenId: PIM, init });
  expect(sent()).toEqual([set(13), set(null), set(13)]);

  await settle(() => field(hers).focus());
  // A row cannot be dragged while its input has the focus, so that the pointer can mark text in
  // it.
  expect(field(hers).closest("li")?.getAttribute("draggable")).toBe("false");
  // Both numbers are typed but not sent when the update comes in.
  await type(hers, "1");
  await type(his, "7");
  const [pim, ...others] = aFight().entries;
  const rolled = { ...pim, init: 18 };
  // Pim now has 18 and comes last, so her row changes its number and its place at once. Her unsent
  // 1 gives way to 18, while the 7 stays because Ogre's number did not change.
  await tells("campfire:combat", { combat: aFight({ entries: [...others, rolled] as Fighter[] }) });
  expect([field(hers).value, field(his).value]).toEqual(["18", "7"]);
  // The focus moves from her input to a button in the same row and is not lost.
  expect(document.activeElement).toBe(button("Select Pim"));
});

test("rows move at once, beside whom they were put, and the focus with them", async () => {
  const { tells } = await open({ combat: aFight() });
  // The first row has nowhere to go up and the last nowhere to go down.
  expect([button("Move Pim up").disabled, button("Move Wolf down").disabled]).toEqual([true, true]);
  // Held back, so the order checked next comes from the change shown in advance and not from an
  // answer.
  const answer = host.holds("campfire.request");
  await press("Move Ogre up");
  expect(order()).toEqual(["Ogre", "Pim (you)", "Wolf"]);
  // At the top, the button that was pressed can no longer be used, so the focus passes to its
  // opposite.
  expect(document.activeElement).toBe(button("Move Ogre down"));

  const row = (name: string) => button(`Select ${name}`).closest("li") as Element;
  // Ogre stands first and Wolf last, so the move goes down: Ogre is taken out, which leaves Pim
  // and Wolf, and is put in again after Wolf.
  await settle(() => drag(row("Ogre"), "below", row("Wolf")));
  expect(order()).toEqual(["Pim (you)", "Wolf", "Ogre"]);
  // Meanwhile the wolf has fled: nothing is left of that move.
  const [pim, ogre] = aFight().entries as [Fighter, Fighter];
  await tells("campfire:combat", { combat: aFight({ entries: [ogre, pim] }) });
  await answer(ok({ combat: aFight({ entries: [ogre, pim] }) }));
  expect(order()).toEqual(["Ogre", "Pim (you)"]);
  // The second move works out its request only when its turn comes. By then Wolf is not in the
  // fight, so it gives null and nothing is sent; the first move is the only one that went out.
  expect(sent()).toEqual([{ op: "reorder", tokenIds: [OGRE, PIM, WOLF] }]);
});

test("only a selected token that does not fight yet can be added", async () => {
  const { cf } = await open({ combat: aFight({ entries: [aFighter(PIM, "Pim")] }) });
  const canAdd = () => screen.queryByRole("button", { name: "Add selected" }) !== null;
  const seen = [];
  // In turn: nothing selected, a token that already fights, and one on the map that does not.
  for (const id of [null, PIM, WOLF]) {
    await settle(() => cf.getState().setSelectedId(id));
    seen.push(canAdd());
  }
  expect(seen).toEqual([false, false, true]);
});

test("a player is asked to roll for each of theirs, with one sound, and once", async () => {
  // All three tokens belong to the user here, but Wolf already has a 3, so only Pim and Ogre are
  // asked for.
  const tokens = TOKENS.map((token) => ({ ...token, controlledBy: [aUser().id] }));
  const entries = aFight().entries.map((each) => ({
    ...each,
    init: each.tokenId === WOLF ? 3 : null,
  }));
  const combat = aFight({ entries, rolling: true, current: null });
  const { tells } = await openAtTable(<InitiativePrompt />, aTable({ tokens, combat }));
  const answer = host.holds("campfire.request");
  await press("Roll d20 for Pim");
  // While Pim's roll is on its way, the button for Ogre is disabled as well.
  expect(button("Roll d20 for Ogre").disabled).toBe(true);
  const left = entries.map((each) => (each.tokenId === PIM ? { ...each, init: 12 } : each));
  await answer(ok({ combat: { ...combat, entries: left } }));
  // Pim has her 12 and Ogre alone is left, so the button goes without a name and can be pressed
  // again.
  expect(button("Roll d20").disabled).toBe(false);
  // A fight that is no longer rolling takes the prompt away.
  await tells("campfire:combat", { combat: aFight() });
  expect(screen.queryByRole("alertdialog")).toBe(null);
  expect(sent()).toEqual([{ op: "roll", tokenId: PIM }]);
  // Two fighters were waiting and the fight changed twice, yet the sound was asked for once.
  expect(vi.mocked(playSound).mock.calls).toEqual([["friendRequest"]]);
});

// Guards the selectors of the panel: they must give equal results when only a position changes.
// One that returned the tokens themselves would redraw the whole order at each step of a drag.
test("a token that moves draws nothing anew", async () => {
  const onRender = vi.fn();
  const table = aTable({ myRole: "gm", tokens: TOKENS, combat: aFight() });
  const order = (
    <Profiler id="order" onRender={onRender}>
      <TurnOrder withRolls />
    </Profiler>
  );
  const { tells } = await openAtTable(order, table);
  // Forgets the renders of the first mount, so that only those caused by the move count.
  onRender.mockClear();
  await tells("campfire:token", { op: "upsert", token: { ...TOKENS[0], x: 210 } });
  expect(onRender).not.toHaveBeenCalled();
});

// 30 of 40 gives 75 percent. A max of 0 counts as no health at all, which also avoids a division
// by zero. With no numbers, a state alone still gives a bar and a word, and with neither the
// result is null.
test.each<[Partial<TokenBar>, ReturnType<typeof hpOf>]>([
  [
    { value: 30, max: 40 },
    { percent: 75, text: "30 / 40 HP" },
  ],
  [{ value: 7, max: 0 }, null],
  [{ state: "bloodied" }, { percent: 45, text: "Bloodied" }],
  [{}, null],
])("health with %j", (bar, health) => {
  // The base has null for both numbers, so a row that names only a state reaches the branch for
  // states.
  expect(hpOf({ value: null, max: null, color: "", show: "all", ...bar })).toEqual(health);
});
