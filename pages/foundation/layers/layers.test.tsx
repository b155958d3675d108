import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { Dialog } from "../dialogs/Dialog";
import { Popover } from "./Popover";
import { useLayer } from "./useLayer";

const layer = (name: string) => screen.getByRole("dialog", { name });
const backdropOf = (name: string) => layer(name).parentElement as Element;

function OnlyEscape() {
  useLayer({ onClose() {} });
  return null;
}

test("a newer layer lies over an older one, whatever their styles say", () => {
  render(
    <Popover at={{ x: 0, y: 0 }} label="Card" onClose={() => {}}>
      <style>{"body > .menu { z-index: 80 } body > .dialog-backdrop { z-index: 50 }"}</style>
      <Dialog aria-label="Profile" onClose={() => {}}>
        <Dialog aria-label="Photo" onClose={() => {}} />
      </Dialog>
    </Popover>,
  );
  const surfaces = [layer("Card"), backdropOf("Profile"), backdropOf("Photo")];
  expect(surfaces.map((each) => getComputedStyle(each).zIndex)).toEqual(["80", "81", "82"]);
});

test("the Escape that closes a layer does not reach what has the focus", () => {
  const heard: string[] = [];
  render(
    <Dialog aria-label="Photo" onClose={() => heard.push("layer")}>
      <input aria-label="Name" onKeyDown={() => heard.push("field")} />
    </Dialog>,
  );
  fireEvent.keyDown(screen.getByRole("textbox"), { key: "Escape" });
  expect(heard).toEqual(["layer"]);
});

test("a dialog leaves Escape to an open select, and its backdrop to no layer without a box", () => {
  const onClose = vi.fn();
  render(
    <Dialog aria-label="Profile" onClose={onClose}>
      <select aria-label="Month">
        <option>May</option>
      </select>
    </Dialog>,
  );
  const keptItsEffect = fireEvent.keyDown(screen.getByRole("option"), { key: "Escape" });
  expect([keptItsEffect, onClose.mock.calls.length]).toEqual([true, 0]);

  render(<OnlyEscape />);
  fireEvent.pointerDown(backdropOf("Profile"));
  expect(onClose).toHaveBeenCalledOnce();
});

test("a card stays in its place when its button goes", () => {
  let onResize = () => {};
  vi.stubGlobal(
    "ResizeObserver",
    class extends ResizeObserver {
      constructor(listener: () => void) {
        super(listener);
        onResize = listener;
      }
    },
  );
  const anchor = document.createElement("button");
  const box = vi.spyOn(anchor, "getBoundingClientRect");
  box.mockReturnValue(new DOMRect(200, 100, 30, 30));
  render(<Popover at={anchor} label="Card" onClose={() => {}} />);
  box.mockRestore();
  onResize();
  const { left, top } = layer("Card").style;
  expect([left, top]).toEqual(["200px", "136px"]);
});
