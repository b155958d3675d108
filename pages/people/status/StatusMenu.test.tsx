/*
 * Tests the status menu, opened through StatusButton. Panel reads the status from the account
 * store and passes ask as the way to save, which notes the changes in sent and stays open until
 * answer settles it. A test can so look at the menu before, during and after a save, and change
 * the store in between. The fake clock starts at NOW, which makes the times left exact.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { MyStatus, StatusChanges } from "../../../bridge/records/MyStatus";
import { settle } from "../../../tests/pages/host";
import { NOW } from "../../../tests/pages/mainScreen";
import { button, field, press, type, wait } from "../../../tests/pages/person";
import { signIn } from "../../../tests/pages/signIn";
import { aUser } from "../../../tests/records";
import { startMinuteClock } from "../../foundation/time/minuteClock";
import { STATUS_CLEAR_LABEL } from "../../foundation/time/statusExpiry";
import { localTimeZone } from "../../foundation/time/zones";
import { useMyAccount } from "../basics/account/myAccount";
import { StatusButton } from "./StatusButton";

const TEXT = "Custom status";
const MINUTE_MS = 60_000;

const inMinutes = (minutes: number) =>
  new Date(Date.parse(NOW) + minutes * MINUTE_MS).toISOString();
const endLine = () => screen.getByText(/^(Clears|Stays)/).textContent;
/**
 * Collects all pressed choices, so comparing with a list of one also proves that no other is
 * pressed.
 */
const chosenEnd = () =>
  Object.values(STATUS_CLEAR_LABEL).filter(
    (label) => button(label).getAttribute("aria-pressed") === "true",
  );

let sent: StatusChanges[] = [];
/**
 * The resolvers of the saves that are still open, oldest first.
 */
let answers: ((saved: boolean) => void)[] = [];

beforeEach(() => {
  signIn();
  sent = [];
  answers = [];
  vi.useFakeTimers({ now: new Date(NOW) });
  // startMinuteClock returns what stops it, which is run at the end of the test. The fake timers
  // have to be in place before it starts.
  onTestFinished(startMinuteClock());
});

/**
 * Settles the oldest open save, and does nothing if none is open.
 */
const answer = (saved: boolean) => settle(() => answers.shift()?.(saved));

function ask(changes: StatusChanges): Promise<boolean> {
  sent.push(changes);
  return new Promise((resolve) => answers.push(resolve));
}

/**
 * Changes the store behind the menu's back, as news from outside would.
 */
const show = (changes: Partial<MyStatus>) =>
  settle(() =>
    useMyAccount.setState(({ myStatus }) => ({ myStatus: { ...myStatus, ...changes } })),
  );

function Panel() {
  const current = useMyAccount(({ myStatus }) => myStatus);
  return <StatusButton me={aUser()} current={current} onChange={ask} />;
}

async function open(given: Partial<MyStatus> = {}): Promise<void> {
  await show(given);
  render(<Panel />);
  await toggle();
}

/** As a pointer does it. */
async function toggle(): Promise<void> {
  const face = screen.getByTitle("Change your status");
  // The press and the click are sent one after the other, so whatever listens for the press alone
  // is tested too.
  await settle(() => fireEvent.mouseDown(face));
  await settle(() => fireEvent.click(face));
  await vi.dynamicImportSettled();
  await settle();
}

const isOpen = () => screen.queryByRole("dialog", { name: "Set your status" }) !== null;

// The end opens on the nearest of the choices named here: 40 minutes are 10 from 30 and 20 from
// 60, 120 are nearer to 1 hour than to 4, and 180 are nearer to 4. The line still tells the real
// time left.
test.each([
  [null, null, "Never", "Stays until you change it"],
  ["Tea", null, "Never", "Stays until you change it"],
  ["Tea", 40, "30 minutes", /in 40 minutes/],
  ["Tea", 120, "1 hour", /in 2 hours/],
  ["Tea", 180, "4 hours", /in 3 hours/],
])("a text %s that ends in %s minutes opens on %s", async (statusText, minutes, choice, line) => {
  await open({ statusText, statusTextEndsAt: minutes ? inMinutes(minutes) : null });
  expect([chosenEnd(), endLine()]).toEqual([[choice], expect.stringMatching(line)]);
  expect(screen.queryByTitle("Clear") !== null).toBe(statusText !== null);
});

test("the line tells when the text would clear, counts down, and goes back with the choice", async () => {
  await open({ statusText: "Tea", statusTextEndsAt: inMinutes(180) });
  await press("1 hour");
  expect(endLine()).toContain("in 1 hour");
  // The menu opened on this choice, so going back to it means the end that is already set, 3 hours
  // away, and not 4 hours from now.
  await press("4 hours");
  expect(endLine()).toContain("in 3 hours");
  // 180 minutes less 120 leave 60. The line follows the clock, while the choice stays where it
  // was.
  await wait(120 * MINUTE_MS);
  expect([endLine(), chosenEnd()]).toEqual([expect.stringContaining("in 1 hour"), ["4 hours"]]);
});

test("only what would change something can be saved", async () => {
  await open();
  const canSave = () => !button("Save").disabled;
  // Four moments: just opened, another end without a text, spaces for a text, and a real text.
  // Only the last one gives something to save.
  const steps = [canSave()];
  await press("4 hours");
  steps.push(canSave());
  await type(TEXT, "  ");
  steps.push(canSave());
  await type(TEXT, "Tea");
  steps.push(canSave());
  expect(steps).toEqual([false, false, false, true]);
});

// The text is trimmed and goes out with its duration and time zone. Spaces alone clear the old
// text, and then neither of the two is sent, although "1 hour" was pressed.
test.each([
  [" Tea ", { statusText: "Tea", statusClearAfter: "1h", timeZone: localTimeZone() }],
  ["   ", { statusText: "" }],
])("Enter saves %j", async (typed, changes) => {
  await open({ statusText: "Bread" });
  await press("1 hour");
  await type(TEXT, typed);
  await settle(() => fireEvent.submit(field(TEXT)));
  // Save stays disabled until the answer is there, so the same change isn't sent twice.
  expect([sent, button("Save").disabled]).toEqual([[changes], true]);
  await answer(true);
  expect(isOpen()).toBe(false);
});

test("what is refused stays as it was typed", async () => {
  await open({ statusText: "Bread" });
  await type(TEXT, "Tea");
  await press("Save");
  // The store takes the new text before the answer and goes back to "Bread" after the refusal. The
  // field has to keep "Tea" through both, and Save has to work again.
  await show({ statusText: "Tea" });
  await answer(false);
  await show({ statusText: "Bread" });
  expect([isOpen(), field(TEXT).value, button("Save").disabled]).toEqual([true, "Tea", false]);

  await press("Clear custom status");
  // Clearing is sent at once, without a press on Save.
  expect([field(TEXT).value, sent.at(-1)]).toEqual(["", { statusText: "" }]);
});

test("an answer closes no menu that was opened anew, nor one in which somebody writes", async () => {
  await open();
  await press("Away Shows you're not at your computer");
  // The first toggle closes the menu and the second opens a new one, while "Away" is still
  // unanswered. Its answer must not close the new one.
  await toggle();
  await toggle();
  await answer(true);
  expect(isOpen()).toBe(true);

  await press("Do not disturb Nimbro's sounds stay quiet");
  // The key comes after the save was asked for and before its answer. From then on the answer must
  // leave the menu and the typed text alone.
  await settle(() => fireEvent.keyDown(field(TEXT), { key: "T" }));
  await type(TEXT, "T");
  await answer(true);
  expect([isOpen(), field(TEXT).value]).toEqual([true, "T"]);
});
