import { render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { Dialog } from "../dialogs/Dialog";

const button = (name: string) => screen.getByRole("button", { name });

test("the focus finds its way back past what rests or has gone", async () => {
  const page = (open: "settings" | "friends" | null, busy = false) => (
    <>
      <button type="button">Group</button>
      {open === "settings" && (
        <Dialog aria-label="Settings" onClose={() => {}}>
          <button type="button">Add people</button>
        </Dialog>
      )}
      {open === "friends" && (
        <Dialog aria-label="Friends" onClose={() => {}}>
          <button type="button" disabled={busy}>
            Add
          </button>
        </Dialog>
      )}
    </>
  );
  const { rerender } = render(page(null));
  button("Group").focus();
  rerender(page("settings"));
  rerender(page("friends"));
  rerender(page("friends", true));
  button("Add").blur();
  rerender(page("settings"));
  expect(document.activeElement).toBe(button("Add people"));
  rerender(page(null));
  await Promise.resolve();
  expect(document.activeElement).toBe(button("Group"));
});

test("a dialog whose button has gone leaves the focus to the dialog around it", async () => {
  const page = (isAsking: boolean, isMember: boolean) => (
    <Dialog aria-label="Members" onClose={() => {}}>
      {isMember && <button type="button">Remove</button>}
      {isAsking && <Dialog role="alertdialog" aria-label="Remove?" onClose={() => {}} />}
    </Dialog>
  );
  const { rerender } = render(page(false, true));
  rerender(page(true, true));
  rerender(page(false, false));
  await Promise.resolve();
  expect(document.activeElement).toBe(screen.getByRole("dialog", { name: "Members" }));
});

test("a dialog that opened below another gets the focus when that goes", async () => {
  const page = (isRinging: boolean, hasNotice: boolean) => (
    <>
      <input aria-label="Message" />
      {hasNotice && (
        <Dialog aria-label="Notice" onClose={() => {}}>
          <button type="button">Got it</button>
        </Dialog>
      )}
      {isRinging && (
        <Dialog onTop aria-label="Call" onClose={() => {}}>
          <button type="button">Answer</button>
        </Dialog>
      )}
    </>
  );
  const { rerender } = render(page(false, false));
  screen.getByLabelText("Message").focus();
  rerender(page(true, false));
  rerender(page(true, true));
  expect(document.activeElement).toBe(button("Answer"));
  rerender(page(false, true));
  await Promise.resolve();
  expect(document.activeElement).toBe(button("Got it"));
  rerender(page(false, false));
  await Promise.resolve();
  expect(document.activeElement).toBe(screen.getByLabelText("Message"));
});

test("a question that another dialog leaves behind gives back the focus that it has lent", async () => {
  const page = (open?: string) => (
    <Dialog aria-label="New poll" onClose={() => {}}>
      <button type="button">Close</button>
      <input aria-label="Question" />
      {open && <Dialog key={open} aria-label={open} onClose={() => {}} />}
    </Dialog>
  );
  const { rerender } = render(page());
  screen.getByLabelText("Question").focus();
  for (const open of ["Jump to", undefined, "Discard?"]) rerender(page(open));
  await Promise.resolve();
  rerender(page());
  await Promise.resolve();
  expect(document.activeElement).toBe(screen.getByLabelText("Question"));
});
