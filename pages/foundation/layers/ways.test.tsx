import { render, screen } from "@testing-library/react";
import { useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { settle } from "../../../tests/pages/host";
import { press } from "../../../tests/pages/person";
import { ConfirmDialog } from "../dialogs/ConfirmDialog";
import { Dialog } from "../dialogs/Dialog";
import { OnEscape } from "./OnEscape";
import { Popover } from "./Popover";
import { useLayer } from "./useLayer";
import { clearTheWay, useDiscarding } from "./ways";

const stays = vi.fn();

function Form() {
  const [isOpen, setOpen] = useState(true);
  const [leave, setLeave] = useState<() => void>();
  const [hasMenu, setMenu] = useState(true);
  if (!isOpen) return null;
  return (
    <Dialog aria-label="Form" onClose={stays} onLeave={(goOn) => setLeave(() => goOn)}>
      <input aria-label="Name" />
      {hasMenu && <Popover at={{ x: 0, y: 0 }} label="Menu" onClose={() => setMenu(false)} />}
      {leave && (
        <ConfirmDialog
          title="Discard?"
          message="It isn't saved."
          confirmLabel="Discard"
          onConfirm={() => {
            setOpen(false);
            leave();
          }}
          onCancel={() => setLeave(undefined)}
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
  ["Form", "Menu", "Poll", "Codes", "Call"].filter((name) =>
    screen.queryByRole("dialog", { name }),
  );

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
  await go("older");
  await go("chat");
  expect(went).toEqual(["form"]);
  await press("Discard");
  expect([went, shown()]).toEqual([
    ["form", "chat"],
    ["Codes", "Call"],
  ]);
  expect(stays).not.toHaveBeenCalled();
});

function Poll() {
  const [question, setQuestion] = useState("Where?");
  const close = () => setQuestion("");
  return (
    question && (
      <Dialog aria-label="Poll" onClose={close}>
        <input data-written={question !== ""} readOnly value={question} />
      </Dialog>
    )
  );
}

test("words go with their dialog only once that has been agreed to", async () => {
  render(<Poll />);
  await go("chat");
  expect([went, shown()]).toEqual([[], ["Poll"]]);
  await settle(() => useDiscarding.getState().discard?.());
  expect([went, shown()]).toEqual([["chat"], []]);
});
