/*
 * Checks who gets the keys while unasked dialogs come and go over each other. Fake timers step
 * through the deaf time, and `type` returns false where a key was swallowed.
 */
import { fireEvent, render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { button, field, wait } from "../../../tests/pages/person";
import { UnaskedDialog } from "./UnaskedDialog";

const DEAF_MS = 600;

/**
 * The keys keep a dialog mounted when another joins the list before it, so its useDeafStart
 * doesn't run anew.
 */
const notice = (
  <UnaskedDialog key="notice" aria-label="Notice" onClose={() => {}}>
    <button type="button">Got it</button>
  </UnaskedDialog>
);
const call = (
  <UnaskedDialog key="call" onTop aria-label="Call" onClose={() => {}}>
    <button type="button">Answer</button>
    <input aria-label="Reply" />
  </UnaskedDialog>
);

/** On whatever has the focus. Says whether the key keeps its effect. */
const type = (key: string) => fireEvent.keyDown(document.activeElement as Element, { key });

beforeEach(() => void vi.useFakeTimers());

test("whoever types on as one dialog goes does not answer the one below it", async () => {
  const { rerender } = render([notice]);
  await wait(DEAF_MS);
  rerender([notice, call]);
  await wait(DEAF_MS - 1);
  expect([document.activeElement, type(" ")]).toEqual([button("Answer"), false]);
  rerender([notice]);
  // The deaf time began again when the call went: 599 ms later the space still presses nothing.
  await wait(DEAF_MS - 1);
  expect([document.activeElement, type(" ")]).toEqual([button("Got it"), false]);
  await wait(DEAF_MS);
  expect(type(" ")).toBe(true);
});

test("whoever writes in one goes on when another comes below, and does not answer that one either", async () => {
  const { rerender } = render([call]);
  // The press gives the keys back at once, so the letter counts without any wait.
  fireEvent.pointerDown(field("Reply"));
  field("Reply").focus();
  expect(type("I")).toBe(true);
  rerender([notice, call]);
  expect([document.activeElement, type("'")]).toEqual([field("Reply"), true]);
  await wait(DEAF_MS);
  rerender([notice]);
  // Lets the queued microtask shield the notice before the space comes.
  await wait(0);
  expect([document.activeElement, type(" ")]).toEqual([button("Got it"), false]);
});
