/*
 * Tests the game master's panel where requests and typing overlap: answers are held back while
 * more is pressed or typed, or while the table changes from elsewhere. Each test then checks what
 * was sent and what is left on the screen.
 */
import { expect, test } from "vitest";
import type { Fighter } from "../../../../bridge/records/tabletop/Combat";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { openAtTable } from "../../../../tests/pages/tabletop";
import { aFriend, aUser } from "../../../../tests/records";
import { aCharacter, aTable, aToken } from "../../../../tests/tabletopRecords";
import { GmScreenPanel } from "./GmScreenPanel";

const [me, friend] = [aUser(), aFriend()];
/**
 * The signed-in user runs the table and the friend is its only player, so dropping the second
 * member leaves nobody to remove.
 */
const members = [
  { userId: me.id, role: "gm" as const, user: me },
  { userId: friend.id, role: "player" as const, user: friend },
];
const QUESTION = `Remove ${friend.displayName} from this table?`;

/**
 * Signs in first, then opens the table as game master with the changes that a test asks for.
 */
function open(changes: Partial<ReturnType<typeof aTable>> = {}) {
  signIn();
  return openAtTable(<GmScreenPanel />, aTable({ myRole: "gm", members, ...changes }));
}

/** What was asked for at addresses that end so. */
const sent = (path: string) =>
  host
    .calls("campfire.request")
    .filter(([, asked]) => String(asked).endsWith(path))
    .map(([, , body]) => body);

test("two quick legendary actions spend no more points than there are", async () => {
  // The cost is read out of the name: "Wings (Costs 2 Actions)" becomes a button "Wings (2)", and
  // the other two cost 1.
  const legendary = ["Claw", "Tail", "Wings (Costs 2 Actions)"].map((name) => ({ name, text: "" }));
  const dragon = aCharacter({ kind: "npc", sheet: { monster: { cr: 24, legendary } } });
  const token = aToken({ name: "Ember", characterId: dragon.id });
  const entry: Fighter = { tokenId: token.id, name: "", init: 9, hidden: false, player: false };
  const fight = (legendaryUsed: number) => ({
    entries: [{ ...entry, legendaryUsed }],
    turn: 0,
    current: null,
    round: 1,
    rolling: false,
  });
  // Two of three points are used, so one is left: enough for Claw or Tail, too little for Wings.
  const { cf } = await open({ characters: [dragon], tokens: [token], combat: fight(2) });
  expect(["Claw", "Tail", "Wings (2)"].map((name) => button(name).disabled)).toEqual([
    false,
    false,
    true,
  ]);
  const answer = host.holds("campfire.request");
  await press("Claw");
  // Pressed while Claw is still unanswered. Claw has taken the last point, so Tail sends nothing
  // and the message stays that of Claw.
  await press("Tail");
  await answer(ok({ combat: fight(3) }));
  expect(sent("/combat")).toEqual([{ op: "legendary", tokenId: token.id, cost: 1 }]);
  expect([cf.getState().message, isShown("0 of 3 left")]).toEqual(["Ember: Claw", true]);
});

// Covers both sides of one rule: the field is emptied when a pause is sent, whatever comes of it,
// but an answer that arrives late must not touch what was typed since.
test("a pause that fails empties its message too, but not the next one", async () => {
  const { cf, tells } = await open();
  await type("Pause message", "  Tea ");
  const answer = host.holds("campfire.request");
  await press("Pause the table");
  await answer(NOT_REACHED);
  // The spaces around "Tea" are not sent.
  expect([sent("/pause"), field("Pause message").value]).toEqual([
    [{ on: true, message: "Tea" }],
    "",
  ]);
  expect(cf.getState().message).toBe(NOT_REACHED.message);

  // The field is empty at this press; "Cake" is typed before the answer and has to outlast it.
  const late = host.holds("campfire.request");
  await press("Pause the table");
  await type("Pause message", "Cake");
  await late(ok(null));
  expect(field("Pause message").value).toBe("Cake");
  // The pause and the spotlight come in from the host here. The focus goes to the button that ends
  // the pause, and the chosen player shows in the field.
  await tells("campfire:live", {
    live: { paused: { by: me.id, message: "" }, spotlight: friend.id },
  });
  expect(document.activeElement).toBe(button("Resume the table"));
  expect(field("Spotlight a player").value).toBe(friend.id);

  host.answers("campfire.request", ok(null));
  await press("Resume the table");
  await tells("campfire:live", { live: { paused: null, spotlight: null } });
  expect(field("Pause message").value).toBe("Cake");
});

test("an NPC is made once, and the name that is typed meanwhile stays", async () => {
  const { cf } = await open({ tokens: [] });
  await type("Name", "Mira");
  const answer = host.holds("campfire.request");
  await press("Make");
  // The second press comes before the first is answered and must not make a second NPC.
  await press("Make");
  await type("Name", "Tam");
  await answer(ok(aToken({ name: "Mira" })));
  expect(sent("/tokens")).toEqual([{ x: 0, y: 0, srdMonster: "commoner", name: "Mira" }]);
  // The message names the token that was made, while the field keeps the name for the next one.
  expect([field("Name").value, cf.getState().message]).toEqual(["Tam", "Mira is on the map."]);
});

test("the question about a player goes when they do", async () => {
  const { tells } = await open();
  await press("Remove someone from the table…");
  await press("Remove");
  expect(isShown(QUESTION)).toBe(true);
  // Only the game master is left, so the question goes and a line says that there is nobody to
  // remove.
  await tells("campfire:members", { members: members.slice(0, 1) });
  expect([isShown(QUESTION), isShown("Only players can be removed.")]).toEqual([false, true]);
  // The player's return must not bring the old question back, and no removal may have been sent.
  await tells("campfire:members", { members });
  await settle();
  expect([isShown(QUESTION), sent("/remove")]).toEqual([false, []]);
});
