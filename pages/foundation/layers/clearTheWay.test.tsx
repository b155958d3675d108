import { render, screen } from "@testing-library/react";
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { press } from "../../../tests/pages/person";
import { ConfirmDialog } from "../dialogs/ConfirmDialog";
import { Dialog } from "../dialogs/Dialog";
import { OnEscape } from "./OnEscape";
import { Popover } from "./Popover";
import { clearTheWay } from "./stack";
import { useLayer } from "./useLayer";

const stays = vi.fn();

function Form({ saved = false }) {
  const [isOpen, setOpen] = useState(true);
  const [isAsking, setAsking] = useState(false);
  const [hasMenu, setMenu] = useState(true);
  if (!isOpen) return null;
  return (
    <Dialog aria-label="Form" onClose={() => (saved ? setOpen(false) : setAsking(true))}>
      <input aria-label="Name" />
      {hasMenu && <Popover at={{ x: 0, y: 0 }} label="Menu" onClose={() => setMenu(false)} />}
      {isAsking && (
        <ConfirmDialog
          title="Discard?"
          message="It isn't saved."
          confirmLabel="Discard"
          onConfirm={() => setOpen(false)}
          onCancel={() => setAsking(false)}
        />
      )}
    </Dialog>
  );
}

const Panel = () => <section ref={useLayer({ onClose: stays, beside: true })} />;

let went: string[] = [];
const go = (where: string) => settle(() => clearTheWay(() => went.push(where)));
beforeEach(() => {
  went = [];
});

const shown = () =>
  ["Form", "Menu", "Codes", "Call"].filter((name) => screen.queryByRole("dialog", { name }));

test("a way past the layers has them close, and waits for the answer to a question", async () => {
  render(
    <>
      <Panel />
      <OnEscape onEscape={stays} />
      <Dialog staysOnPress aria-label="Codes" onClose={stays} />
      <Form />
      <Dialog staysOnPress onTop aria-label="Call" onClose={stays} />
    </>,
  );

  await settle(() => clearTheWay(() => went.push("form"), screen.getByLabelText("Name")));
  expect([went, shown()]).toEqual([["form"], ["Form", "Codes", "Call"]]);

  await go("cancelled");
  await press("Cancel");
  await go("chat");
  expect(went).toEqual(["form"]);
  await press("Discard");
  expect([went, shown()]).toEqual([
    ["form", "chat"],
    ["Codes", "Call"],
  ]);
  expect(stays).not.toHaveBeenCalled();
});

test("a way that waits for an answer is given up for the next, which may need none", async () => {
  const { rerender } = render(<Form />);
  await go("older");
  rerender(<Form saved />);
  await go("newer");
  expect(went).toEqual(["newer"]);
});
