import { cleanup, fireEvent, render, screen } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { button, field, press, type, wait } from "../../../tests/pages/person";
import { aCall, aConversation, aFriend } from "../../../tests/records";
import { takeUnsent } from "../../chat/basics/unsentTexts";
import { Dialog } from "../../foundation/dialogs/Dialog";
import type { IncomingCallInfo } from "../basics/records";
import { chatOf } from "../basics/rules";
import { IncomingCall } from "./IncomingCall";

const DEAF_MS = 600;
const theo = aFriend();
const group = aConversation({ kind: "group", partner: null, name: "Walkers" });

const aRing = (call = {}, conversation = aConversation()): IncomingCallInfo => ({
  call: aCall({ callerId: theo.id, ...call }),
  caller: theo,
  chat: chatOf(conversation),
});

function ring(info = aRing(), busy = false) {
  const [onAnswer, onDecline] = [vi.fn(), vi.fn()];
  const show = (shown: IncomingCallInfo) => (
    <IncomingCall
      key={shown.call.id}
      info={shown}
      busy={busy}
      onAnswer={onAnswer}
      onDecline={onDecline}
    />
  );
  const { rerender } = render(show(info));
  return { onAnswer, onDecline, change: (next: IncomingCallInfo) => rerender(show(next)) };
}

/** On whatever has the focus. Says whether the key keeps its effect. */
const key = (name: string, more = {}) =>
  fireEvent.keyDown(document.activeElement as Element, { key: name, ...more });

beforeEach(() => void vi.useFakeTimers());

test.each([
  [
    aRing(),
    false,
    "Incoming voice call from Theo Lindqvist",
    ["Incoming voice call", "Theo Lindqvist", "is calling you…"],
    ["Answer", "Decline call", "Decline with a message"],
  ],
  [
    aRing({ video: true }, group),
    true,
    "Incoming video call from Theo Lindqvist in Walkers",
    [
      "Incoming group video call",
      "Walkers",
      "Theo is calling the group. Answering hangs up your current call.",
    ],
    ["Answer with video", "Answer with voice only", "Decline call", "Decline with a message"],
  ],
])("says who calls, and offers what suits: case %#", (info, busy, name, texts, actions) => {
  ring(info, busy);
  const dialog = screen.getByRole("alertdialog", { name });
  expect([...dialog.querySelectorAll("p, h2")].map((each) => each.textContent)).toEqual(texts);
  expect(screen.getAllByRole("button")).toEqual(actions.map(button));
  expect(document.activeElement).toBe(button(actions[0] ?? ""));
});

test("somebody who types on as it appears neither answers nor declines", async () => {
  const { onDecline } = ring();
  const held = { repeat: true };
  for (const name of ["n", "Enter", " ", "Escape", "Backspace"]) {
    await wait(DEAF_MS - 1);
    expect(key(name)).toBe(false);
    await wait(DEAF_MS - 1);
    expect(key(name, held)).toBe(false);
  }
  await wait(DEAF_MS);
  // They are still held down, or were before it came and only now repeat.
  expect([key("Escape", held), key("Enter", held), key(" ", held)]).toEqual([false, false, false]);
  key("Escape", { isComposing: true });
  // They only paused between two words.
  expect([key("o"), key("n"), key(" ")]).toEqual([true, false, false]);
  await wait(DEAF_MS);
  expect(onDecline).not.toHaveBeenCalled();

  expect(key("Enter")).toBe(true);
  key("Escape");
  expect(onDecline.mock.calls).toEqual([[]]);
});

test("a key that opened the replies, or closed them, presses nothing there", async () => {
  ring();
  await wait(DEAF_MS);
  key("Enter");
  await press("Decline with a message");
  expect(document.activeElement).toBe(button("Can't talk right now. I'll call you back soon."));
  expect(key("Enter", { repeat: true })).toBe(false);
  await press("Back");
  expect(document.activeElement).toBe(button("Answer"));
  expect(key("Enter", { repeat: true })).toBe(false);
});

test("Escape closes the replies first, which keep what was written", async () => {
  const { onDecline } = ring();
  await wait(DEAF_MS);
  await press("Decline with a message");
  await type("Your own message", "  ");
  fireEvent.keyDown(field("Your own message"), { key: "Enter" });
  expect([button("Send").disabled, onDecline.mock.calls]).toEqual([true, []]);

  await type("Your own message", " In ten minutes ");
  key("Escape");
  expect(onDecline).not.toHaveBeenCalled();
  await press("Decline with a message");
  expect(field("Your own message").value).toBe(" In ten minutes ");
  fireEvent.keyDown(field("Your own message"), { key: "Enter", isComposing: true });
  expect(onDecline).not.toHaveBeenCalled();
  // Its line break would land in what the focus goes back to.
  expect(fireEvent.keyDown(field("Your own message"), { key: "Enter" })).toBe(false);
  await press("Can't talk, but I can text.");
  expect(onDecline.mock.calls).toEqual([["In ten minutes"], ["Can't talk, but I can text."]]);
});

test("a second call takes the place of the first, and nothing that was meant for that", async () => {
  const { onDecline, change } = ring();
  await wait(DEAF_MS);
  await press("Decline with a message");
  await type("Your own message", "Theo, I can't");
  change(aRing({ id: "second", video: true }));
  expect(document.activeElement).toBe(button("Answer with video"));
  key("Enter");
  key("Escape");
  expect(onDecline).not.toHaveBeenCalled();
  await press("Decline with a message");
  expect(field("Your own message").value).toBe("");
});

test("a reply waits in its chat when the ringing ends before it is sent", async () => {
  for (const [sent, waiting] of [
    [false, "On a tr"],
    [true, undefined],
  ]) {
    ring();
    await press("Decline with a message");
    await type("Your own message", "On a tr");
    if (sent) await press("Send");
    cleanup();
    expect(takeUnsent(aCall().conversationId)).toBe(waiting);
  }
});

test("what opens later lies below it, and the keys stay with it", async () => {
  const onClose = vi.fn();
  const shortcut = vi.fn();
  addEventListener("keydown", shortcut);
  const { onDecline } = ring();
  render(
    <Dialog aria-label="Switcher" onClose={onClose}>
      <input aria-label="Search" />
    </Dialog>,
  );
  await wait(DEAF_MS);
  expect(document.activeElement).toBe(button("Answer"));
  key("k", { ctrlKey: true });
  key("Escape");
  removeEventListener("keydown", shortcut);
  expect([shortcut, onClose, onDecline].map(({ mock }) => mock.calls.length)).toEqual([0, 0, 1]);
});
