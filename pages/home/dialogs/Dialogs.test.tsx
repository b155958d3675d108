import { act, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { aConversation, aUser } from "../../../tests/records";
import { useByKeyboard } from "../state/byKeyboard";
import { useLeaving } from "../state/chats/leaving";
import { Dialogs } from "./Dialogs";

const me = aUser();

test.each([
  [1, me.id, "the group and its messages will be deleted."],
  [3, me.id, "longest becomes the owner."],
  [3, "somebody else", "anymore. Someone in the group"],
])("leaving a group of %i that %s made", (memberCount, createdBy, warning) => {
  const leaving = aConversation({ kind: "group", name: "Walkers", memberCount, createdBy });
  useLeaving.setState({ leaving });
  render(<Dialogs me={me} onSessionExpired={() => {}} />);
  expect(screen.getByRole("alertdialog", { name: "Leave Walkers?" }).textContent).toContain(
    warning,
  );
});

test("the switcher has the focus before the key that follows its shortcut", () => {
  useLeaving.setState({ leaving: null });
  render(<Dialogs me={me} onSessionExpired={() => {}} />);
  act(() => useByKeyboard.setState({ open: "switcher" }));
  expect(document.activeElement).toBe(screen.getByRole("combobox"));
});
