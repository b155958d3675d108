import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { FriendLinkPreview } from "../../../bridge/records/Friend";
import { host, settle } from "../../../tests/pages/host";
import { EXPIRED, NOT_REACHED, ok } from "../../../tests/pages/mainScreen";
import { press } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { FriendLinkDialog } from "./FriendLinkDialog";

const preview = (relationship: FriendLinkPreview["relationship"]) =>
  ok({ user: aUser(), relationship });

/** The heading, then the buttons. */
const shown = () =>
  [...screen.getByRole("dialog").querySelectorAll("h2, button")].map((each) => each.textContent);

async function open() {
  const told = {
    onClose: vi.fn(),
    onFriends: vi.fn(),
    onMessage: vi.fn(),
  };
  const { rerender } = render(<FriendLinkDialog code="mira-Ab12Cd" {...told} />);
  await settle();
  const follow = (code: string) =>
    settle(() => rerender(<FriendLinkDialog code={code} {...told} />));
  return { ...told, follow };
}

test.each([
  [preview("outgoing"), ["Add Mira as a friend?", "Not now", "Add friend"]],
  [preview("friends"), ["You and Mira are friends", "Close", "Say hi"]],
  [preview("self"), ["This is your invite link", "OK"]],
  [NOT_REACHED, ["Invite link", "OK"]],
  [EXPIRED, ["Invite link", "OK"]],
])("what a link opens on: %#", async (answer, expected) => {
  host.answers("friends.previewLink", answer);
  const { onSessionExpired } = signIn();
  await open();
  expect([shown(), onSessionExpired.mock.calls.length > 0]).toEqual([expected, answer === EXPIRED]);
});

test("a refused accept ends in the problem", async () => {
  host.answers("friends.previewLink", preview("none"));
  host.answers("friends.acceptLink", NOT_REACHED);
  const { onFriends } = await open();
  await press("Add friend");
  expect([shown(), onFriends.mock.calls]).toEqual([["Invite link", "OK"], []]);
});

test("a late accept leaves the focus to the card that was opened meanwhile", async () => {
  host.answers("friends.previewLink", preview("none"));
  const accept = host.holds("friends.acceptLink");
  await open();
  await press("Add friend");
  fireEvent.mouseDown(document.body);
  render(<Dialog aria-label="Card" onClose={() => {}} />);
  await accept(ok(null));
  expect(screen.getByText("Say hi")).toBeTruthy();
  expect(document.activeElement).toBe(screen.getByRole("dialog", { name: "Card" }));
});

test("an accept that ends under the next link counts, and leaves that link's view alone", async () => {
  host.answers("friends.previewLink", preview("none"));
  const accept = host.holds("friends.acceptLink");
  const { follow, onFriends } = await open();
  await press("Add friend");
  host.answers("friends.previewLink", preview("self"));
  await follow("wren-Zz99Yy");
  await accept(ok(null));
  expect([shown(), onFriends.mock.calls]).toEqual([["This is your invite link", "OK"], [[]]]);
});
