/*
 * Tests the dialogs that pick people for a group and the one that holds its settings. Requests are
 * spies that succeed by default; hold keeps one open, so that a test can type, cancel or close the
 * dialog before the answer comes. Friends are put straight into their store, while groups are
 * passed as props and changed by rendering again. Most checks look at what a person sees and at
 * the arguments the spies were given.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Friend } from "../../../../bridge/records/Friend";
import { noteRows } from "../../../../tests/bench/redraws";
import { settle } from "../../../../tests/pages/host";
import { friendLists } from "../../../../tests/pages/mainScreen";
import { button, field, press, said, type } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { aConversation, aFriend, aUser } from "../../../../tests/records";
import { useToast } from "../../../foundation/toast";
import { useFriends } from "../../../people/basics/friends";
import type { GroupChanges } from "../GroupChanges";
import { GroupPeopleDialog } from "./GroupPeopleDialog";
import { GroupSettingsDialog } from "./GroupSettingsDialog";

const me = aUser();
/**
 * The label of the name field in the dialog that picks people. The settings call theirs "Group
 * name".
 */
const NAME = "Group name (optional)";

/** "Friend 01" and so on, the last first. */
const friendsUpTo = (count: number): Friend[] =>
  Array.from({ length: count }, (_, index) => {
    // With a count of 3 the ids run "03", "02", "01". Coming in reverse, they show whether the
    // dialog sorts by name; the padding makes "02" sort before "10".
    const id = String(count - index).padStart(2, "0");
    return aFriend({ id, username: `f${id}`, displayName: `Friend ${id}` });
  });

const aGroup = (fields: Partial<Conversation> = {}) =>
  aConversation({ id: "g", kind: "group", partner: null, name: "Walkers", ...fields });

/** Their requests work, unless the test says otherwise. */
const someChanges = () => {
  // Called anew for each request, so that no two share a spy. Null stands for success and a text
  // for the reason of a refusal.
  const done = () => vi.fn(async (): Promise<string | null> => null);
  return {
    create: done(),
    add: done(),
    rename: done(),
    setPhoto: done(),
    removePhoto: done(),
    removeMember: done(),
  } satisfies GroupChanges;
};

/** Holds a request back, until the test says how it ended. */
function hold(request: ReturnType<typeof someChanges>["create"]) {
  // Assigned as soon as the promise is made, since its executor runs at once, so it is set before
  // the returned function can be called.
  let end: (problem: string | null) => void;
  request.mockReturnValueOnce(
    new Promise((resolve) => {
      end = resolve;
    }),
  );
  // Ends the request and lets the page settle, so the effects of the answer are there when this
  // has been awaited. Only the next call is held; later ones succeed again.
  return (problem: string | null) => settle(() => end(problem));
}

// The void drops what signIn returns, because Vitest would run a returned function as a cleanup.
beforeEach(() => void signIn(me));

/**
 * Opens the dialog for a new group, or for adding to the one given. The friends go into the store
 * before the render.
 */
async function pickPeople(friends: Friend[], group?: Conversation) {
  useFriends.setState({ lists: friendLists({ friends }) });
  const changes = someChanges();
  const { unmount } = render(
    <GroupPeopleDialog group={group} changes={changes} onClose={vi.fn()} />,
  );
  await settle();
  return { changes, unmount };
}

const rows = () => screen.queryAllByRole<HTMLInputElement>("checkbox");
/**
 * Places count the rows as shown, from 0 and by name, so place 2 of three friends is Friend 03.
 */
const tick = (...places: number[]) =>
  settle(() => {
    for (const place of places) fireEvent.click(rows()[place] as HTMLElement);
  });
/**
 * Submits the form itself, as Enter would. This gets past a disabled button, so the dialog has to
 * refuse on its own.
 */
const enterIn = (label: string) =>
  settle(() => fireEvent.submit(field(label).form as HTMLFormElement));
const shows = (text: string) => screen.queryByText(text) !== null;

test("a group takes two friends, sent in the order picked, and no name of spaces", async () => {
  const { changes } = await pickPeople(friendsUpTo(3));
  // One friend is too few: the button is disabled and Enter sends nothing.
  await tick(2);
  await enterIn(NAME);
  expect([button("Create group").disabled, changes.create.mock.calls]).toEqual([true, []]);

  // Friend 03 is picked already; 02 and 01 follow, then 02 is taken out. That leaves 03, 01, which
  // is neither the order by name nor the order in the store.
  await tick(1, 0);
  await press("Remove Friend 02");
  await type(NAME, "  ");
  const answer = hold(changes.create);
  await enterIn(NAME);
  // A second Enter while the first request is open must not create a second group.
  await enterIn(NAME);
  expect(changes.create.mock.calls).toEqual([[["03", "01"], null]]);
  await answer("Not tonight.");
  expect([said("alert"), shows("3 members, including you")]).toEqual(["Not tonight.", true]);

  await type(NAME, " Crew ");
  await press("Create group");
  expect(changes.create.mock.lastCall).toEqual([["03", "01"], "Crew"]);
});

test.each([
  ["a new group", 24, undefined],
  ["a group of 23", 2, aGroup({ memberCount: 23 })],
])("%s has room for %i more", async (_, room, group) => {
  await pickPeople(friendsUpTo(26), group);
  // Picks all but the last place: for a room of 24 these are rows 0 to 22.
  await tick(...Array(room - 1).keys());
  expect(rows().some(({ disabled }) => disabled)).toBe(false);
  await tick(room - 1);
  // Only the rows not picked are disabled, 26 - 24 = 2 or 26 - 2 = 24, so a picked friend can
  // still be taken out.
  expect(rows().filter(({ disabled }) => disabled)).toHaveLength(26 - room);
  expect(shows("That's the most this group can have (25 people).")).toBe(true);
});

test("somebody who joins the group while they are picked is not sent", async () => {
  // Here one is Friend 02 and other is Friend 01.
  const [one, other] = friendsUpTo(2) as [Friend, Friend];
  useFriends.setState({ lists: friendLists({ friends: [one, other] }) });
  const changes = someChanges();
  const dialog = (members: Friend[]) => (
    <GroupPeopleDialog group={aGroup({ members })} changes={changes} onClose={vi.fn()} />
  );
  const { rerender } = render(dialog([]));
  await settle();
  await tick(0, 1);
  expect(shows("Add 2 people")).toBe(true);
  // The group arrives with Friend 02 in it while both are ticked, so the request must carry the
  // other id alone.
  rerender(dialog([one]));
  await press("Add to group");
  expect(changes.add.mock.lastCall?.at(1)).toEqual([other.id]);
});

test("the search passes over an @ and capitals, and an empty list says why", async () => {
  const { unmount } = await pickPeople(friendsUpTo(3));
  const search = (text: string) => type("Search your friends", text);
  await search(" @FRIEND 02 ");
  expect(rows()).toHaveLength(1);
  // Matches the usernames f01 to f03; no display name contains "f0".
  await search("@f0");
  expect(rows()).toHaveLength(3);
  await search(" nobody ");
  expect(shows("No friends match “nobody”.")).toBe(true);
  unmount();

  const [friend] = friendsUpTo(1) as [Friend];
  // The only friend is a member already, which calls for another text than having no friends at
  // all.
  const { unmount: close } = await pickPeople([friend], aGroup({ members: [friend] }));
  expect(shows("All your friends are already in this group.")).toBe(true);
  close();
  await pickPeople([]);
  expect(shows("Add some friends first, then start a group with them.")).toBe(true);
});

test("a key in the search draws no row and no chip anew that stays, and a chip gives it the focus", async () => {
  await pickPeople(friendsUpTo(30));
  await tick(0, 1, 2);
  const drawn = noteRows("[aria-label=Friends] > label, [aria-label=Picked] > li");
  await type("Search your friends", "0");
  // Of the names 01 to 30, twelve contain a 0: 01 to 09, 10, 20 and 30. None of these rows, nor
  // the three chips, may be drawn again by the key.
  expect([rows().length, drawn()]).toEqual([12, 0]);
  await press("Remove Friend 02");
  // The chip that had the focus is gone after the press, so the focus has to move somewhere
  // useful.
  expect(document.activeElement).toBe(field("Search your friends"));
});

test("a refusal reaches somebody who has closed the dialog", async () => {
  const { changes, unmount } = await pickPeople(friendsUpTo(2));
  await tick(0, 1);
  const answer = hold(changes.create);
  await press("Create group");
  // Closed before the answer: there is no line left to show it in, so the toast has to.
  unmount();
  await answer("Not tonight.");
  expect(useToast.getState().toast).toBe("Not tonight.");
});

/**
 * Opens the settings and returns the spies with a way to change the group. The spies stay the same
 * across renders.
 */
function openSettings(start = aGroup()) {
  const changes = someChanges();
  const dialog = (group: Conversation, hidden = false) => (
    <GroupSettingsDialog
      me={me}
      group={group}
      changes={changes}
      hidden={hidden}
      onAddPeople={vi.fn()}
      onViewProfile={vi.fn()}
      onLeave={vi.fn()}
      onClose={vi.fn()}
    />
  );
  const { rerender } = render(dialog(start));
  return {
    changes,
    // The fields are laid over the starting group, not over the last one, so earlier changes do
    // not add up. Leaving out hidden shows the dialog again.
    becomes: (fields: Partial<Conversation>, hidden?: boolean) =>
      settle(() => rerender(dialog({ ...start, ...fields }, hidden))),
  };
}

test("the name follows others until I type one, which outlives whatever comes", async () => {
  const { changes, becomes } = openSettings();
  const name = () => field("Group name").value;
  expect(button("Save").disabled).toBe(true);
  await becomes({ name: "Runners" });
  expect(name()).toBe("Runners");

  await type("Group name", "Swimmers ");
  await becomes({ name: "Riders" });
  // Hides the dialog as another one would, then brings it back: the typed name must survive, its
  // trailing space included.
  await becomes({ name: "Riders" }, true);
  await becomes({ name: "Riders" });
  expect(name()).toBe("Swimmers ");
  const answer = hold(changes.rename);
  await press("Save");
  // Save is disabled while the request is open, and the name goes out trimmed.
  expect([button("Save").disabled, changes.rename.mock.lastCall?.at(1)]).toEqual([
    true,
    "Swimmers",
  ]);
  // Typed while the request is open. The refusal must leave this newer text alone.
  await type("Group name", " ");
  await answer("Too wet.");
  expect([name(), said("alert")]).toEqual([" ", "Too wet."]);

  // With nothing but spaces in the field the button offers to clear the name, which is sent as
  // null.
  await press("Clear name");
  expect(changes.rename.mock.lastCall?.at(1)).toBeNull();
  await becomes({ name: null });
  expect(button("Save").disabled).toBe(true);
});

test("only the owner removes people; a refusal closes the question and is told", async () => {
  const people = friendsUpTo(2);
  // The members come as 02, 01. As the owner, 01 must move up to stand right after me.
  const { changes, becomes } = openSettings(aGroup({ members: people, createdBy: "01" }));
  const listed = () => screen.getAllByRole("listitem").map((row) => row.textContent);
  expect(listed()).toEqual([
    expect.stringContaining(`${me.displayName} (you)`),
    expect.stringMatching(/Friend 01.*Group owner$/),
    expect.stringContaining("Friend 02"),
  ]);
  expect(screen.queryAllByRole("button", { name: "Remove" })).toEqual([]);

  await becomes({ members: people, createdBy: me.id });
  const askAbout = (place: number) =>
    settle(() =>
      fireEvent.click(screen.getAllByRole("button", { name: "Remove" })[place] as HTMLElement),
    );
  // The question stands after the list in the document, so its own Remove button is the last of
  // that name.
  const confirm = () =>
    settle(() =>
      fireEvent.click(screen.getAllByRole("button", { name: "Remove" }).at(-1) as HTMLElement),
    );
  const question = () => screen.queryByRole("alertdialog")?.textContent;
  const answer = hold(changes.removeMember);
  await askAbout(0);
  expect(question()).toContain("@f02 will be taken out of Walkers and won't see new messages.");
  await confirm();
  // Cancelled, and about somebody else by the time the answer comes.
  await press("Cancel");
  await askAbout(1);
  await answer("They stay.");
  // The answer about Friend 02 is told, yet the open question about Friend 01 stays.
  expect([question()?.slice(0, 17), said("alert")]).toEqual(["Remove Friend 01?", "They stay."]);

  changes.removeMember.mockResolvedValueOnce("So do they.");
  await confirm();
  expect([question(), said("alert")]).toEqual([undefined, "So do they."]);
});

test("a change that works takes no other's refusal away", async () => {
  // A photo version gives the group a photo, and so the photo's Remove button.
  const { changes } = openSettings(aGroup({ photoVersion: "1" }));
  const answer = hold(changes.removePhoto);
  await press("Remove");
  changes.rename.mockResolvedValueOnce("Too wet.");
  await type("Group name", "Swimmers");
  await press("Save");
  // The photo's removal was started first and succeeds last. Its success must not clear the line
  // that the refused name has put there.
  await answer(null);
  expect(said("alert")).toBe("Too wet.");
});

test("nobody is added to a full group", () => {
  // 25 is the limit itself, the first count at which adding stops.
  openSettings(aGroup({ memberCount: 25 }));
  const { disabled, title } = button("Add people");
  expect([disabled, title]).toEqual([true, "Groups can have up to 25 people."]);
});
