/*
 * Tests the label of the add button and the two dialogs that pick people, one for a running call
 * and one for ringing part of a group. `addTo` fills the friends store, renders `AddToCall` with
 * mocked callbacks and hands back a way to change the call. The tests act through accessible names
 * and read the rows back as short texts, and the mocks show which ids were sent and in what order.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Call } from "../../../bridge/records/Call";
import type { Conversation } from "../../../bridge/records/Conversation";
import type { Friend } from "../../../bridge/records/Friend";
import { member } from "../../../tests/pages/calls";
import { settle } from "../../../tests/pages/host";
import { friendLists } from "../../../tests/pages/mainScreen";
import { button, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aCall, aConversation, aFriend } from "../../../tests/records";
import { useFriends } from "../../people/basics/friends";
import { chatOf } from "../basics/rules";
import { countTick } from "../basics/store";
import { AddToCall } from "./AddToCall";
import { addLabel } from "./addLabel";
import { RingSomeDialog } from "./RingSomeDialog";

/**
 * Written out and not built from `GROUP_MAX`, so another maximum makes these tests fail.
 */
const LIMIT = "That's the most a group can have (25 people).";

const person = (name: string) =>
  aFriend({ id: name, username: name.toLowerCase(), displayName: `${name} Moss` });
/** "P01" and so on. */
const people = (count: number) =>
  Array.from({ length: count }, (_, index) => person(`P${String(index + 1).padStart(2, "0")}`));
/**
 * The members leave out the person signed in, so 23 of them make a group of 24.
 */
const aGroup = (members: Conversation["members"]) =>
  aConversation({ kind: "group", partner: null, name: "Walkers", members });
const ana = person("Ana");
const direct = aConversation({ partner: ana, members: [ana] });

const box = (name: string) => screen.getByRole<HTMLInputElement>("checkbox", { name });
const rows = () => screen.queryAllByRole<HTMLInputElement>("checkbox");
/**
 * Each box is looked up right before its click, and a name without a box throws.
 */
const tick = (...names: string[]) =>
  settle(() => {
    for (const name of names) fireEvent.click(box(name));
  });
/** What each row says; "x" for a tick, "–" for one that rests. */
const list = () =>
  rows().map(({ labels, checked, disabled }) =>
    [labels?.[0]?.querySelector("bdi")?.textContent?.split(" ")[0], checked && "x", disabled && "–"]
      .filter(Boolean)
      .join(" "),
  );

beforeEach(() => void signIn());

/**
 * By default `onAdd` answers null, which stands for success. `change` renders the same dialog
 * again with another call, so the picks live on.
 */
async function addTo(conversation: Conversation, friends: Friend[], call?: Call) {
  useFriends.setState({ lists: friendLists({ friends }) });
  const onAdd = vi.fn(async (_ids: string[]): Promise<string | null> => null);
  const onClose = vi.fn();
  const show = (shown = aCall()) => (
    <AddToCall call={shown} chat={chatOf(conversation)} onAdd={onAdd} onClose={onClose} />
  );
  const { rerender } = render(show(call));
  await settle();
  return { onAdd, onClose, change: (next: Call) => settle(() => rerender(show(next))) };
}

test.each([
  [false, 0, "Add to call"],
  [false, 1, "Add to call"],
  [false, 2, "Add 2 people"],
  [true, 0, "Ring"],
  [true, 1, "Ring"],
  [true, 2, "Ring 2 people"],
] as const)("with only members picked: %s, %i of them: %s", (onlyRings, count, label) => {
  expect(addLabel(onlyRings, count)).toBe(label);
});

test("members are rung and friends added, in the order picked; a failure keeps the picks", async () => {
  // The clock is set before the call is built, because Ben's ring ends ten seconds after this
  // moment and the test itself moves the time there.
  vi.useFakeTimers({ now: new Date("2025-03-03T12:00:00Z") });
  const group = aGroup(["Di", "Cy", "Ben", "Ana"].map(person));
  const SOON = "2025-03-03T12:00:10Z";
  const call = aCall({
    members: [member("Ana", "joined"), member("Ben", "ringing", SOON), member("Cy", "out")],
  });
  const friends = ["Flo", "Eve", "Cy"].map(person);
  const { onAdd, onClose, change } = await addTo(group, friends, call);
  // Ana has joined, so she is missing. Cy is a friend too, but has one row only, among the
  // members.
  expect(list()).toEqual(["Di", "Cy", "Ben x –", "Eve", "Flo"]);
  expect(button("Ring").disabled).toBe(true);

  await tick("Cy Moss @cy", "Di Moss @di");
  expect(button("Ring 2 people").disabled).toBe(false);
  // Unticking Cy and ticking again moves that pick to the end: Cy, Di, Flo becomes Di, Flo, Cy.
  await tick("Flo Moss @flo", "Cy Moss @cy", "Cy Moss @cy");

  // Di is being rung by somebody else now, and Ben's time is over.
  await change({
    ...call,
    members: [...call.members, member("Di", "ringing", "2025-03-03T13:00Z")],
  });
  // Moving the clock alone tells the dialog nothing; the tick makes it work out the states of the
  // members again.
  await settle(() => {
    vi.setSystemTime(SOON);
    countTick();
  });
  // Ben's tick came from the ringing and not from a pick, so it goes with the ring. Di's row now
  // rests, and the id no longer counts as picked, which leaves Flo and Cy.
  expect(list()).toEqual(["Di x –", "Cy x", "Ben", "Eve", "Flo x"]);

  onAdd.mockResolvedValueOnce("Not now.");
  await press("Add 2 people");
  expect([onAdd.mock.calls, said("alert"), onClose.mock.calls]).toEqual([
    [[["Flo", "Cy"]]],
    "Not now.",
    [],
  ]);
  // The next tick takes the old problem away.
  await tick("Ben Moss @ben");
  expect(said("alert")).toBeUndefined();
  await press("Add 3 people");
  expect([onAdd.mock.lastCall, onClose.mock.calls.length]).toEqual([[["Flo", "Cy", "Ben"]], 1]);
});

test("a second press while it is adding sends nothing", async () => {
  const { onAdd } = await addTo(direct, [ana, person("Ben")]);
  // A promise that never settles keeps the dialog busy for the rest of the test.
  onAdd.mockReturnValueOnce(new Promise(() => {}));
  await tick("Ben Moss @ben");
  await press("Add to call");
  await press("Adding…");
  expect([onAdd.mock.calls.length, button("Adding…").disabled]).toEqual([1, true]);
});

test.each([
  ["a direct call", 23, direct],
  ["a group of 24", 1, aGroup(people(23))],
  ["a group of 25", 0, aGroup(people(24))],
])("%s has room for %i more", async (_, room, conversation) => {
  // More friends than any of the cases has room for, so some rows must rest.
  const friends = Array.from({ length: 25 }, (_, index) => person(`F${index + 10}`));
  await addTo(conversation, friends);
  const names = friends.map(({ id, username }) => `${id} Moss @${username}`);
  const resting = () => rows().filter(({ disabled }) => disabled).length;
  await tick(...names.slice(0, room));
  // Only unpicked friends rest. With room for 23, the other 2 of the 25 do; with room for none,
  // all 25.
  expect([resting(), screen.queryByText(LIMIT) !== null]).toEqual([25 - room, true]);
  if (room === 0) {
    // Ringing a member brings nobody new into the group, so it works even when the group is full.
    await tick("P01 Moss @p01");
    expect(button("Ring").disabled).toBe(false);
    return;
  }
  // Unticking one friend makes room, and every row can be used again.
  await tick(names[0] ?? "");
  expect([resting(), screen.queryByText(LIMIT)]).toEqual([0, null]);
});

test("a search finds names and usernames, and keeps the picks that it hides", async () => {
  const joanna = aFriend({ id: "J", username: "jo", displayName: "Joanna" });
  const annie = aFriend({ id: "A", username: "annie", displayName: "Bee" });
  const { onAdd } = await addTo(direct, [joanna, annie, person("Cy")]);
  await tick("Cy Moss @cy");
  // "ann" is inside the name Joanna and the username annie. The second text shows that spaces, a
  // leading @ and capitals make no difference.
  for (const text of ["ann", " @ANN "]) {
    await type("Search people", text);
    expect(list()).toEqual(["Bee", "Joanna"]);
  }
  await type("Search people", " @zed ");
  expect(screen.queryByText("Nobody matches “@zed”.")).not.toBeNull();
  // Cy is hidden by the search here and is sent all the same.
  await press("Add to call");
  expect(onAdd.mock.calls).toEqual([[["Cy"]]]);
});

// Ana is the only friend and is in the chat already, so neither case has anybody left, and the
// search field is not drawn.
test.each([
  [direct, "Add some friends first, then you can bring them into calls."],
  [aGroup([ana]), "Everyone in the group is already here, and all your friends are in it."],
])("with nobody to bring there is nothing to search: case %#", async (conversation, text) => {
  await addTo(conversation, [ana], aCall({ members: [member("Ana", "joined")] }));
  expect([screen.queryByText(text) !== null, screen.queryByRole("textbox")]).toEqual([true, null]);
});

test("of a group only those who are picked are rung", async () => {
  const onStart = vi.fn();
  const group = aGroup([person("Cy"), ana, person("Ben")]);
  const show = (shown: Conversation) => (
    <RingSomeDialog group={shown} onStart={onStart} onClose={vi.fn()} />
  );
  const { rerender } = render(show(group));
  // The count is part of the checkbox's name, so finding the box by this name also checks the
  // number.
  const everyone = (count: number) => `Everyone ${count} of 3 picked`;
  // The first row is "Everyone". The members were given as Cy, Ana, Ben and come out sorted.
  expect(list().slice(1)).toEqual(["Ana x", "Ben x", "Cy x"]);

  await tick("Ana Moss @ana");
  expect(box(everyone(2)).checked).toBe(false);
  // Ana goes to the end of the picks, hence Ben, Cy, Ana in the voice call.
  await tick("Ana Moss @ana");
  await press("Voice call");
  await tick(everyone(3));
  expect([button("Voice call").disabled, button("Video call").disabled]).toEqual([true, true]);
  // Ticking everyone starts again from the sorted ids. Ben then leaves the group, so Ana and Cy
  // remain for the video call.
  await tick(everyone(0));
  rerender(show(aGroup([person("Cy"), ana])));
  await press("Video call");
  expect(onStart.mock.calls).toEqual([
    [false, ["Ben", "Cy", "Ana"]],
    [true, ["Ana", "Cy"]],
  ]);
});
