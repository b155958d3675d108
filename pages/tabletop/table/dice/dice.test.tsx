/*
 * Tests the dice tray, the roll history and the roll card as a person meets them, against a host
 * whose answers each test sets. A test opens one of them at a table, types, presses or lets the
 * table tell of a roll, and then checks the requests sent, the store or the text on screen.
 * Answers that are held back show what happens while a request is still on its way.
 */
import { fireEvent, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aFriend, aUser } from "../../../../tests/records";
import { aCharacter, aRoll, aTable } from "../../../../tests/tabletopRecords";
import { rollDice } from "../../basics/actions/rolling";
import { DiceTray } from "./DiceTray";
import { RollCardOverlay } from "./RollCardOverlay";
import { RollsPanel } from "./RollsPanel";

const BOX = "Roll: dice like 2d6+3";
const SECOND = 1000;
const NOON = Date.parse("2025-03-03T12:00:00.000Z");

/**
 * The number gives both the id and the seconds after noon, so ids and times sort alike: 201
 * becomes "roll-201" at 12:03:21.
 */
const rolledAt = (at: number, changes: Partial<Roll> = {}) =>
  aRoll({ id: `roll-${at}`, createdAt: new Date(NOON + at * SECOND).toISOString(), ...changes });
/** The newest first. */
const rolls = (from: number, to: number) =>
  Array.from({ length: from - to + 1 }, (_, at) => rolledAt(from - at));

/**
 * Only the bodies of posted rolls, oldest first. Requests for older pages go through the same call
 * and are filtered out here.
 */
const sent = () =>
  host
    .calls("campfire.request")
    .filter(([method, path]) => method === "POST" && `${path}`.endsWith("/rolls"))
    .map(([, , body]) => body);

beforeEach(() => void signIn());

test("what is typed goes out without its command, and stays until it is rolled", async () => {
  const { cf } = await openAtTable(<DiceTray />);
  host.answers("campfire.request", ok(aRoll()));
  // The command is matched in any case, with any run of spaces, but only at the start: the "/r"
  // inside the third text has to survive.
  for (const text of ["/ROLL  2d6 + 3", "/r d20", "1d4 # /r 2"]) {
    await type(BOX, text);
    await press("Roll");
  }
  expect(sent().map((body) => (body as { expression: string }).expression)).toEqual([
    "2d6 + 3",
    "d20",
    "1d4 # /r 2",
  ]);
  // An answered roll empties the box, which in turn rests the button. The focus must be in the box
  // by then, or it would sit on a disabled button.
  expect([field(BOX).value, button("Roll").disabled]).toEqual(["", true]);
  expect(document.activeElement).toBe(field(BOX));

  // A command counts only with a space after it. The bare word therefore reaches the dice parser
  // as it stands, which rejects it, and the count of requests stays at 3.
  await type(BOX, "/roll");
  await press("Roll");
  expect([sent().length, cf.getState().message]).toEqual([
    3,
    "I couldn't read “/roll” in that roll.",
  ]);

  // While the answer for "d6" is held, the box already has "d6+1". The late answer clears only the
  // text it was sent for, so the newer text must remain.
  const give = host.holds("campfire.request");
  await type(BOX, "d6");
  await press("Roll");
  await type(BOX, "d6+1");
  await give(ok(aRoll()));
  expect([field(BOX).value, button("Roll").disabled]).toEqual(["d6+1", false]);
  // A roll that fails to go out leaves its text in the box, ready for another press.
  host.answers("campfire.request", NOT_REACHED);
  await press("Roll");
  expect([field(BOX).value, cf.getState().message]).toEqual(["d6+1", "No line."]);
});

test("each press on a die is a roll of its own, for those whom I have chosen", async () => {
  const { cf } = await openAtTable(<DiceTray />);
  // The requests stay unanswered, so three sent rolls prove that a press doesn't wait for the one
  // before it.
  host.holds("campfire.request");
  const shift = { shiftKey: true };
  await settle(() => {
    fireEvent.click(button("d20"), shift);
    fireEvent.click(button("d20"));
    fireEvent.click(button("d6"), shift);
  });
  const all = { visibility: "all" };
  // Shift turns a d20 into two dice with the higher kept, while a d6 ignores it and stays 1d6.
  expect(sent()).toEqual([
    { expression: "2d20kh1", ...all },
    { expression: "1d20", ...all },
    { expression: "1d6", ...all },
  ]);

  host.answers("campfire.request", ok(aRoll()));
  const { setShare } = cf.getState();
  // The only recipient isn't at the table, so the whisper would reach nobody. The press must send
  // nothing, leaving the count at 3, and say why.
  await settle(() => setShare({ mode: "whisper", to: ["who-has-left"] }));
  await press("d8");
  expect([sent().length, cf.getState().message]).toEqual([
    3,
    "Pick who to whisper to (under the dice).",
  ]);
  await settle(() => fireEvent.click(screen.getByLabelText(aFriend().displayName)));
  await press("d8");
  const whisperTo = [aFriend().id];
  // Just the friend is sent: the id of the one who isn't there doesn't travel along with the newly
  // ticked one.
  expect(sent().at(-1)).toEqual({ expression: "1d8", visibility: "whisper", whisperTo });
});

test("where dice are for the game master alone, a player has no choice", async () => {
  const table = aTable();
  table.campaign.settings.diceVisibility = "gm";
  const { cf } = await openAtTable(<DiceTray />, table);
  host.answers("campfire.request", ok(aRoll()));
  // Without the table's setting, this share would be a whisper to nobody. The setting has to win
  // both in the select and in the request, which carries no whisperTo.
  await settle(() => cf.getState().setShare({ mode: "whisper", to: [] }));
  await press("d4");
  const choice = screen.getByLabelText<HTMLSelectElement>("Who sees your rolls");
  expect([choice.value, choice.disabled, screen.queryByLabelText("Whisper to")]).toEqual([
    "gm",
    true,
    null,
  ]);
  expect(sent()).toEqual([{ expression: "1d4", visibility: "gm" }]);
});

test("older rolls join without a gap, and stay in reach", async () => {
  // Starts with 200 rolls, from 400 down to 201.
  const { cf, tells } = await openAtTable(<RollsPanel />, aTable({ rolls: rolls(400, 201) }));
  const held = () => cf.getState().t.rolls.map(({ id }) => id);
  const ids = (from: number, to: number) => rolls(from, to).map(({ id }) => id);
  const mine = (roll: Roll) => {
    host.answers("campfire.request", ok(roll));
    return settle(() => rollDice(cf, "d6"));
  };

  // The 51 older rolls end the history, so the button goes once roll 150 is the last one held.
  host.answers("campfire.request", ok({ rolls: rolls(200, 150) }));
  await press("Show older rolls");
  expect([held(), isShown("Show older rolls")]).toEqual([ids(400, 150), false]);
  const [, path] = host.calls("campfire.request").at(-1) ?? [];
  // The page is asked for by the time of the oldest roll held: roll 201 is 201 seconds after noon,
  // thus 12:03:21.
  expect(`${path}`.split("?")[1]).toBe("before=2025-03-03T12%3A03%3A21.000Z");

  // An own roll cuts the list, and so does one while a page is on its way.
  await mine(rolledAt(401));
  // The list is cut back to its newest 200, so 201 down to 150 drop out. The button must return,
  // since the list no longer ends with the very first roll.
  expect([held(), isShown("Show older rolls")]).toEqual([ids(401, 202), true]);
  const give = host.holds("campfire.request");
  await press("Show older rolls");
  expect(button("Loading…").disabled).toBe(true);
  await tells("campfire:roll", { roll: rolledAt(402) });
  await mine(rolledAt(403));
  await give(ok({ rolls: rolls(201, 150) }));
  // The page was asked for when the list ended at 202, but two new rolls have since cut it to end
  // at 204. Joining 201 and older would lose 203 and 202, so the page is dropped and the button
  // stays for another try.
  expect([held(), isShown("Show older rolls")]).toEqual([ids(403, 204), true]);
});

test("a card shows what has just landed, by the server's clock", async () => {
  // Only Date is faked, an hour behind the rolls' own times, so real timers still run. A card that
  // compared those times with the local clock would misjudge what is new.
  vi.useFakeTimers({ toFake: ["Date"], now: NOON - 3_600_000 });
  const [me, friend] = [aUser().id, aFriend().id];
  const natural = (value: number) => ({ total: 14, natural: value, breakdown: "", label: null });
  const character = aCharacter({ name: "Bramble" });
  // This roll was there when the table opened, so it must not show as one that has just landed.
  const table = aTable({ rolls: [rolledAt(-3)], characters: [character] });
  const { tells } = await openAtTable(<RollCardOverlay />, table);
  const shown = () => screen.getByRole("status").textContent;
  expect(shown()).toBe("");

  // The text of the card's parts runs together without spaces. A friend's plain roll shows nothing
  // and also clears the card before it; a natural 20 shows for anyone, and the natural 1 shows
  // because it belongs to a character.
  const told: [string, Partial<Roll>][] = [
    ["1414You · 1d20+311 + 3 = 14", { userId: me }],
    ["", { userId: friend }],
    [
      "20Natural 20!Theo Lindqvist · Bite · 14",
      { userId: friend, label: "Bite", result: natural(20) },
    ],
    ["1Natural 1Bramble · 1d20+3 · 14", { characterId: character.id, result: natural(1) }],
  ];
  for (const [at, [words, changes]] of told.entries()) {
    await tells("campfire:roll", { roll: rolledAt(at, changes) });
    expect(shown()).toBe(words);
  }
});
