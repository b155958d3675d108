/*
 * Checks what cancels a question, also while its action is under way, and which layer gets the
 * focus and Escape when two appear at once. Presses and keys go to the drawn page, so `Dialog` and
 * its layers are tested along with it.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { button, press } from "../../../tests/pages/person";
import { ConfirmDialog } from "./ConfirmDialog";
import { Dialog } from "./Dialog";

const QUESTION = { title: "Leave?", message: "For good.", confirmLabel: "Leave" };
/**
 * Found by name and description too, so this fails if the ids no longer tie the texts to the box.
 */
const box = () => screen.getByRole("alertdialog", { name: "Leave?", description: "For good." });
const pressEscape = (key = {}) => fireEvent.keyDown(document.body, { key: "Escape", ...key });

test.each([
  ["Cancel", () => press("Cancel"), 1],
  ["Escape", () => pressEscape(), 1],
  ["a press on the backdrop", () => fireEvent.pointerDown(box().parentElement as Element), 1],
  ["a press inside", () => fireEvent.pointerDown(box()), 0],
  ["the confirm button", () => press("Leave"), 0],
  ["an Escape that is held down", () => pressEscape({ repeat: true }), 0],
  ["an Escape that ends the composing of a character", () => pressEscape({ isComposing: true }), 0],
])("while it is busy, how often %s cancels", async (_, act, times) => {
  // `stale` belongs to the first render: a call to it would mean that an old handler was kept
  // after the props changed.
  const [stale, onCancel] = [vi.fn(), vi.fn()];
  const { rerender } = render(<ConfirmDialog {...QUESTION} onConfirm={stale} onCancel={stale} />);
  expect(document.activeElement).toBe(button("Cancel"));
  rerender(<ConfirmDialog {...QUESTION} busy onConfirm={stale} onCancel={onCancel} />);
  await act();
  expect([onCancel.mock.calls.length, stale.mock.calls.length]).toEqual([times, 0]);
});

// React runs a child's effects before its parent's, so by the order of effects alone the outer
// dialog would come last and take both.
test("drawn together with the dialog around it, the question still has focus and Escape", () => {
  const heard: string[] = [];
  render(
    <Dialog aria-label="Settings" onClose={() => heard.push("dialog")}>
      <ConfirmDialog {...QUESTION} onConfirm={() => {}} onCancel={() => heard.push("question")} />
    </Dialog>,
  );
  pressEscape();
  expect(heard).toEqual(["question"]);
  expect(document.activeElement).toBe(button("Cancel"));
});
