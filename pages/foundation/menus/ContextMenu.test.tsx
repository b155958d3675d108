/*
 * Opens a menu with a slider and four items, the first of them disabled, and tries the ways to use
 * and to close it. Closings and clicks go into one list, so their order is tested as well.
 * `onClose` only notes the call, and the menu stays until the test unmounts it.
 */
import { fireEvent, render, screen } from "@testing-library/react";
import { expect, test } from "vitest";
import { field } from "../../../tests/pages/person";
import { ContextMenu } from "./ContextMenu";
import { MenuItem } from "./MenuItem";

const item = (name: string) => screen.getByRole("menuitem", { name });

function openMenu() {
  const heard: string[] = [];
  const onClose = () => heard.push("close");
  const { unmount } = render(
    <ContextMenu x={10} y={10} label="Options" onClose={onClose}>
      <input type="range" aria-label="Volume" />
      {["Up", "Down", "Pin", "Mute"].map((name) => (
        <MenuItem
          key={name}
          disabled={name === "Up"}
          onClose={onClose}
          onClick={() => heard.push(name)}
        >
          {name}
        </MenuItem>
      ))}
    </ContextMenu>,
  );
  return { heard, unmount };
}

test.each([
  ["an item", () => fireEvent.click(item("Pin")), ["close", "Pin"]],
  ["a disabled item", () => fireEvent.click(item("Up")), []],
  ["a press inside", () => fireEvent.pointerDown(field("Volume")), []],
  ["a right press outside", () => fireEvent.pointerDown(document.body, { button: 2 }), ["close"]],
  ["Escape", () => fireEvent.keyDown(item("Pin"), { key: "Escape" }), ["close"]],
  ["a switch to another program", () => fireEvent.blur(window), ["close"]],
])("what %s does", (_, act, expected) => {
  const { heard, unmount } = openMenu();
  act();
  unmount();
  // Once unmounted, the menu must no longer listen: a listener left behind would add another
  // "close".
  fireEvent.blur(window);
  fireEvent.pointerDown(document.body);
  expect(heard).toEqual(expected);
});

test("the arrow keys go round the items that can be pressed, but leave a slider alone", () => {
  openMenu();
  const visited = ["ArrowDown", "ArrowDown", "ArrowDown", "ArrowUp"].map((key) => {
    fireEvent.keyDown(document.activeElement as Element, { key });
    return document.activeElement?.textContent;
  });
  // The focus starts on "Down", the first enabled item. From "Mute", (2 + 1) % 3 leads back to 0,
  // and from there a step up gives -1, which `at` takes as the last.
  expect(visited).toEqual(["Pin", "Mute", "Down", "Mute"]);

  field("Volume").focus();
  // `fireEvent` gives false when a handler prevents the default, so true means that the slider may
  // still move.
  const keptItsEffect = fireEvent.keyDown(field("Volume"), { key: "ArrowDown" });
  expect([keptItsEffect, document.activeElement]).toEqual([true, field("Volume")]);
});
