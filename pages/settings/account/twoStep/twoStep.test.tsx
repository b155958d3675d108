/*
 * Runs the two-step card and dialog against a fake host and checks what a person sees, hears and
 * sends. The tests sign in through open(), and then have the host answer at once with host.answers
 * or hold an answer back with host.holds. Holding it lets a test cancel, ask again or leave while
 * a request is under way. Card and dialog are joined by shared stores alone, which is why a late
 * answer can still change both.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { TwoStepStatus } from "../../../../bridge/records/TwoStepStatus";
import { host, settle } from "../../../../tests/pages/host";
import { NOT_REACHED, ok } from "../../../../tests/pages/mainScreen";
import { button, field, isShown, press, said, type, wait } from "../../../../tests/pages/person";
import { signIn } from "../../../../tests/pages/signIn";
import { useToast } from "../../../foundation/toast";
import { TwoStepCard } from "./TwoStepCard";
import { TwoStepDialog } from "./TwoStepDialog";

const PASSWORD = "Enter your password to continue";
const CODES = ["moth-2345", "fern-9876"];

const aStatus = (changes: Partial<TwoStepStatus> = {}): TwoStepStatus => ({
  enabled: true,
  email: "wren@x.test",
  emailVerified: true,
  phone: null,
  smsAvailable: true,
  backupCodesLeft: 1,
  ...changes,
});

/**
 * The answer is set before the card renders, because the card's first load needs it. The two are
 * rendered as separate roots, so that leave() takes away the card and keeps the dialog.
 */
async function open(status?: Partial<TwoStepStatus>) {
  const session = signIn();
  host.answers("tools.request", ok(aStatus(status)));
  const card = render(<TwoStepCard />);
  render(<TwoStepDialog />);
  await settle();
  return { ...session, leave: card.unmount };
}

/**
 * Leaves out the GET requests that load the status, so that the counts below are of changes alone.
 */
const sent = () => host.calls("tools.request").filter(([method]) => method === "POST");
/**
 * Gives undefined when no dialog is open, which is how the tests check that it has closed.
 */
const title = () => screen.queryByRole("dialog")?.querySelector("h2")?.textContent;
const buttons = () => screen.getAllByRole("button").map(({ textContent }) => textContent);
/**
 * A simulated Enter key would not submit a form, so the submit event is fired on it directly.
 */
const pressEnter = (label: string) =>
  settle(() => fireEvent.submit(field(label).form as HTMLFormElement));
const pressEscape = () => settle(() => fireEvent.keyDown(document.body, { key: "Escape" }));

// The buttons are compared as a list, so their order counts too. While texts are unavailable, a
// phone that is already set can be neither added nor removed.
test.each<[Partial<TwoStepStatus>, string, string[]]>([
  [
    {},
    "Codes go to wren@x.test. 1 backup code left.",
    ["Add a phone", "New backup codes", "Turn off"],
  ],
  [
    { phone: "•• 42", backupCodesLeft: 0 },
    "Codes go to •• 42 by text, or wren@x.test. 0 backup codes left.",
    ["Remove phone", "New backup codes", "Turn off"],
  ],
  [
    { phone: "•• 42", smsAvailable: false },
    "Codes by text are coming soon. For now they come by email.",
    ["New backup codes", "Turn off"],
  ],
  [{ enabled: false }, "Off", ["Turn on"]],
])("the card for %o", async (status, text, offered) => {
  await open(status);
  expect([isShown(text), buttons()]).toEqual([true, offered]);
});

test("turning on takes the password and the code, and ends with the backup codes", async () => {
  // The clock is held so that the two presses of Escape at the end are exactly as far apart as the
  // test says.
  vi.useFakeTimers();
  await open({ enabled: false });
  await press("Turn on");
  // An empty password is refused in the form itself, so no request goes out.
  await pressEnter(PASSWORD);
  expect([said("alert"), sent()]).toEqual(["Enter your password.", []]);
  await type(PASSWORD, "glow");
  expect(said("alert")).toBeUndefined();
  host.answers("tools.request", ok({ sentTo: "w•••@x.test" }));
  // Kept from before the submit, to see that the change of step removes this very button.
  const sends = button("Send the code");
  await pressEnter(PASSWORD);
  // The second half of a double click finds another button there, and so presses nothing.
  expect(sends.isConnected).toBe(false);

  // Five digits, and then a backup code: neither cleans to six digits, so the one request so far
  // is still the start.
  for (const typed of ["12 345", "moth-2345"]) {
    await type("Code", typed);
    await pressEnter("Code");
    expect([said("alert"), sent().length]).toEqual(["Enter the 6-digit code.", 1]);
  }
  // Goes out as "123456", the first of the two confirm requests listed below: the space and the
  // seventh digit are dropped.
  await type("Code", "123 4567");
  const answer = host.holds("tools.request");
  await pressEnter("Code");
  expect(button("One moment…").disabled).toBe(true);
  // A refused code is emptied but sentTo stays, so the next one can be typed without starting
  // over.
  await answer(NOT_REACHED);
  expect([said("alert"), field("Code").value]).toEqual([NOT_REACHED.message, ""]);

  await type("Code", "123456");
  host.answers("tools.request", ok({ status: aStatus(), backupCodes: CODES }));
  await pressEnter("Code");
  expect(sent()).toEqual([
    ["POST", "/account/two-step/start", { method: "email", password: "glow", phone: "" }],
    ["POST", "/account/two-step/confirm", { code: "123456" }],
    ["POST", "/account/two-step/confirm", { code: "123456" }],
  ]);
  expect([title(), isShown("On")]).toEqual(["Your backup codes", true]);
  // The dialog's parent is the area around it. Pressing there must not lose codes that cannot be
  // shown again.
  fireEvent.pointerDown(screen.getByRole("dialog").parentElement as Element);
  // Meant for the step before.
  await pressEscape();
  expect(title()).toBe("Your backup codes");
  await wait(1000);
  await pressEscape();
  expect(title()).toBeUndefined();
});

// Both forms of the answer have to end as an empty list of codes, which finish() takes as a change
// that worked. A null would leave the form open.
test.each([
  ["a bare status", aStatus({ enabled: false })],
  ["a status beside no codes", { status: aStatus({ enabled: false }) }],
])("turning off with %s closes the dialog", async (_, data) => {
  await open();
  await press("Turn off");
  await type(PASSWORD, "glow");
  host.answers("tools.request", ok(data));
  await pressEnter(PASSWORD);
  expect([title(), buttons()]).toEqual([undefined, ["Turn on"]]);
});

/**
 * Returns with the request still under way; the caller decides when to answer it, and with what.
 */
async function askForCodes() {
  await press("New backup codes");
  await type(PASSWORD, "glow");
  const answer = host.holds("tools.request");
  await press("Get new codes");
  return answer;
}

test("new codes show when their dialog and the page have closed, whatever else they came with", async () => {
  const { leave } = await open();
  const answer = await askForCodes();
  await press("Cancel");
  leave();
  expect(title()).toBeUndefined();
  // For the reload: the status in the next answer cannot be read, so changeTwoStep gives the codes
  // and loads the status again.
  host.answers("tools.request", ok(aStatus()));
  await answer(ok({ status: { enabled: "?" }, backupCodes: CODES }));
  expect(screen.getAllByRole("listitem").map(({ textContent }) => textContent)).toEqual(CODES);
  await press("I've saved them");
  expect(title()).toBeUndefined();
});

test("of codes asked for twice the newer show, uncopied and with no dialog left behind them", async () => {
  await open();
  const first = await askForCodes();
  await press("Cancel");
  const second = await askForCodes();
  // This also closes the second form, since finish() clears any open flow of the same kind.
  await first(ok({ status: aStatus(), backupCodes: ["dead-0000"] }));
  await press("Copy");
  await second(ok({ status: aStatus(), backupCodes: CODES }));
  expect([isShown("dead-0000"), isShown("fern-9876")]).toEqual([false, true]);
  // New codes mean a new key on BackupCodes, so the button is back to its first label although the
  // older set was copied.
  button("Copy");
  await press("I've saved them");
  expect(title()).toBeUndefined();
});

test("codes that came while two-step sign-in was being turned off are not kept", async () => {
  await open();
  const codes = await askForCodes();
  await press("Cancel");
  await press("Turn off");
  await type(PASSWORD, "glow");
  const off = host.holds("tools.request");
  await pressEnter(PASSWORD);
  // The open flow is "off" and not "backup", so it stays set beneath the codes until its own
  // answer clears both.
  await codes(ok({ status: aStatus(), backupCodes: CODES }));
  expect(title()).toBe("Your backup codes");
  await off(ok(aStatus({ enabled: false })));
  expect([title(), buttons()]).toEqual([undefined, ["Turn on"]]);
});

test("a refusal takes the focus to the password, but not from what is typed by then", async () => {
  await open();
  await press("Add a phone");
  await type(PASSWORD, "glow");
  // Having the focus in the other field is not enough to keep it there; a key pressed in it is.
  for (const isTyping of [false, true]) {
    const answer = host.holds("tools.request");
    await pressEnter(PASSWORD);
    field("Mobile number").focus();
    if (isTyping) fireEvent.keyDown(field("Mobile number"), { key: "5" });
    await answer(NOT_REACHED);
    const focused = field(isTyping ? "Mobile number" : PASSWORD);
    expect([said("alert"), document.activeElement]).toEqual([NOT_REACHED.message, focused]);
  }
});

test("a late refusal is told; the next person hears of nothing", async () => {
  const { end } = await open();
  const refuse = await askForCodes();
  await press("Cancel");
  // The form is gone by now, so the refusal shows as a toast instead of an alert.
  await refuse(NOT_REACHED);
  expect(useToast.getState().toast).toBe(NOT_REACHED.message);

  host.answers("tools.request", ok(aStatus()));
  const answer = await askForCodes();
  // The answer belongs to the session that ended, so neither its codes nor a message may reach the
  // new one.
  end();
  signIn();
  await answer(ok({ status: aStatus(), backupCodes: CODES }));
  expect([title(), useToast.getState().toast]).toEqual([undefined, null]);
});

test("the codes can be copied, and the button says so only when that worked", async () => {
  await open();
  // Fails the first time only, so the button must still read "Copy" for the second press to find
  // it.
  const write = vi.spyOn(navigator.clipboard, "writeText").mockRejectedValueOnce(new Error("No"));
  const answer = await askForCodes();
  await answer(ok({ status: aStatus(), backupCodes: CODES }));
  await press("Copy");
  write.mockResolvedValue();
  await press("Copy");
  button("Copied");
  const text = "Nimbro backup codes (each works once)\n\nmoth-2345\nfern-9876\n";
  expect(write.mock.calls).toEqual([[text], [text]]);
});
