import { act, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aConversation, aFriend, aUser } from "../../../tests/records";
import { useFriends } from "../../people/basics/friends";
import { useByKeyboard } from "../state/byKeyboard";
import { useLeaving } from "../state/chats/leaving";
import { useFriendDialogs } from "../state/friends/dialogs";
import { viewPerson } from "../state/profiles";
import { Dialogs } from "./Dialogs";

const me = aUser();

test.each([
  [1, me.id, "the group and its messages will be deleted."],
  [3, me.id, "longest becomes the owner."],
  [3, "somebody else", "anymore. Someone in the group"],
])("leaving a group of %i that %s made", (memberCount, createdBy, warning) => {
  const leaving = aConversation({ kind: "group", name: "Walkers", memberCount, createdBy });
  useLeaving.setState({ leaving });
  render(<Dialogs me={me} />);
  expect(screen.getByRole("alertdialog", { name: "Leave Walkers?" }).textContent).toContain(
    warning,
  );
});

test("the switcher has the focus before the key that follows its shortcut", () => {
  useLeaving.setState({ leaving: null });
  render(<Dialogs me={me} />);
  act(() => useByKeyboard.setState({ open: "switcher" }));
  expect(document.activeElement).toBe(screen.getByRole("combobox"));
});

test("from the card of somebody whom I found, a message leaves no dialog over the chat", async () => {
  signIn(me);
  const theo = aFriend();
  useFriends.setState({ friendsById: new Map([[theo.id, theo]]) });
  useFriendDialogs.setState({ adding: "search", addQuery: "theo" });
  viewPerson(theo);
  render(<Dialogs me={me} />);
  await vi.dynamicImportSettled();
  await settle();
  expect(screen.getAllByRole("dialog")).toHaveLength(2);
  await press("Message");
  expect(screen.queryAllByRole("dialog")).toEqual([]);
  // The next search begins with the same name.
  expect(useFriendDialogs.getState().addQuery).toBe("theo");
});
