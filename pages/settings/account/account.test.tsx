/*
 * Tests the account page through what a person types, presses and reads. Each test opens the page
 * with a signed-in session, while `host` plays the bridge: `answers` sets a reply in advance, and
 * `holds` keeps a call waiting and gives back a function that delivers the reply later. A reply
 * has to be set or held before the step that makes the call, which for the account details means
 * before the page opens.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import type { ApiFailure } from "../../../bridge/records/ApiResult";
import { host, settle } from "../../../tests/pages/host";
import { NOT_REACHED, NOW, ok } from "../../../tests/pages/mainScreen";
import { alerts, button, field, isShown, press, said, type } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { useToast } from "../../foundation/toast";
import { useMyAccount } from "../../people/basics/account/myAccount";
import { AccountSettings } from "./AccountSettings";

// Starts each test at the same moment, so no result depends on the day of the run.
beforeEach(() => {
  vi.useFakeTimers({ now: new Date(NOW) });
});

/**
 * The spread comes first, so `error` and `fields` replace those of NOT_REACHED while its message
 * stays.
 */
const refusal = (fields: Record<string, string>): ApiFailure => ({
  ...NOT_REACHED,
  error: "invalid",
  fields,
});

/**
 * Settles once after drawing, so that whatever the page asks for on opening has been dealt with
 * before the first check. The session's spies are handed on together with `unmount`.
 */
async function open() {
  const session = signIn();
  const { unmount } = render(<AccountSettings me={aUser()} onDirtyChange={() => {}} />);
  await settle();
  return { ...session, unmount };
}

/**
 * queryByRole gives null where getByRole would throw, so a missing button can be checked. Two
 * buttons of the same name would still throw.
 */
const isOffered = (name: string) => screen.queryByRole("button", { name }) !== null;

const FAMILY = /^Your account is managed by your family/;

test("a child whose family manages the account is never offered to delete it", async () => {
  // Held back so that the flag from the sign-in decides alone at first.
  const late = host.holds("account.get");
  await open();
  expect([isOffered("Delete account"), isShown(FAMILY)]).toEqual([true, false]);
  await settle(() => useMyAccount.setState({ restricted: true }));
  expect([isOffered("Delete account"), isShown(FAMILY)]).toEqual([false, true]);
  // Now the details decide. The address is unverified, so a new link is offered although changing
  // the address is not.
  await late(ok({ email: "wren@x.test", emailVerified: false, restricted: true }));
  expect(isShown("Two-step sign-in")).toBe(false);
  expect([isOffered("Resend link"), isOffered("Change email")]).toEqual([true, false]);
  expect(isOffered("Update password")).toBe(true);
});

// The rows follow the order of the checks: the current password, then length, then a number. "lamp
// 12" has a digit but only 7 characters; "lanterns" has 8 but no digit.
test.each([
  ["", "", "Enter your current password."],
  ["old", "", "Your new password needs: at least 8 characters."],
  ["old", "lamp 12", "Your new password needs: at least 8 characters."],
  ["old", "lanterns", "Your new password needs: one number."],
])("from %j to %j is refused here: %s", async (current, next, fault) => {
  await open();
  await type("Current password", current);
  await type("New password", next);
  await press("Update password");
  expect(alerts()).toEqual([fault]);
  expect(host.calls("account.changePassword")).toEqual([]);
});

test("a new password tells how many devices were signed out, and what the server minds", async () => {
  await open();
  // Takes its type from the reply that `host.answers` expects for this call. The reply is set
  // before the press, which makes the call at once.
  async function update(answer: Parameters<typeof host.answers<"account.changePassword">>[1]) {
    host.answers("account.changePassword", answer);
    await type("Current password", "old");
    await type("New password", "lantern7");
    await press("Update password");
  }
  const typed = () => [field("Current password").value, field("New password").value];

  // All rounds use the same form, which also shows that it works again after being emptied.
  for (const [signedOut, news] of [
    [2, "Password updated. Signed out of 2 other devices."],
    [1, "Password updated. Signed out of 1 other device."],
    [0, "Password updated."],
  ] as const) {
    await update(ok({ signedOut }));
    // A press too many.
    await press("Update password");
    // The second press finds both fields empty and must leave the news standing.
    expect([said("status"), ...typed()]).toEqual([news, "", ""]);
  }
  // A refusal takes the old news away but, unlike a success, keeps both passwords in their fields.
  await update(refusal({ currentPassword: "Not it." }));
  expect([said("status"), alerts(), ...typed()]).toEqual([
    undefined,
    ["Not it."],
    "old",
    "lantern7",
  ]);
  expect(document.activeElement).toBe(field("Current password"));
  await update(NOT_REACHED);
  expect(alerts()).toEqual([NOT_REACHED.message]);
});

// The first reply blames a field and its text is told; the second names none, so the general
// message is.
test.each([
  ["Too easy.", refusal({ newPassword: "Too easy." })],
  [NOT_REACHED.message, NOT_REACHED],
])("whoever has left hears why the new password was refused: %s", async (told, answer) => {
  const { unmount } = await open();
  const late = host.holds("account.changePassword");
  await type("Current password", "old");
  await type("New password", "lantern7");
  await press("Update password");
  // The page goes while the call is still out, which leaves the toast as the place to tell of the
  // refusal.
  unmount();
  await late(answer);
  expect(useToast.getState().toast).toBe(told);
});

const DELETE_AFTER = "2025-04-02T15:00:00.000Z";

/**
 * The submit event is fired at the field and bubbles up to its form. The button in the dialog
 * bears the same name as the one in the card, so it is not looked up by name.
 */
async function confirmDeletion(): Promise<void> {
  await press("Delete account");
  await type("Enter your password to confirm", "lantern");
  await settle(() => fireEvent.submit(field("Enter your password to confirm")));
}

test("a failed deletion asks for the password again", async () => {
  const { onAccountDeleted } = await open();
  host.answers("account.delete", refusal({ password: "Not it." }));
  await confirmDeletion();
  expect([alerts(), field("Enter your password to confirm").value]).toEqual([["Not it."], ""]);
  // Nothing was typed since the refusal emptied the field, so this is stopped before a second
  // call.
  await settle(() => fireEvent.submit(field("Enter your password to confirm")));
  expect(alerts()).toEqual(["Enter your password."]);
  expect(host.calls("account.delete")).toHaveLength(1);
  expect(onAccountDeleted).not.toHaveBeenCalled();
});

test("the date of a deletion is told, though dialog and session have ended before it comes", async () => {
  const { onAccountDeleted, end, unmount } = await open();
  const answer = host.holds("account.delete");
  await confirmDeletion();
  expect(button("Deleting…").disabled).toBe(true);
  await press("Cancel");
  // Dialog, session and page are all gone before the reply comes. The spy still hears the date
  // because the session was taken before the call.
  end();
  unmount();
  await answer(ok({ deleteAfter: DELETE_AFTER }));
  expect(onAccountDeleted.mock.calls).toEqual([[DELETE_AFTER]]);
});
