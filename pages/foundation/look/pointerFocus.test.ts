import { fireEvent } from "@testing-library/react";
import { expect, test } from "vitest";
import { startPointerFocus } from "./pointerFocus";

test("only what gets the focus by the pointer goes without a ring, until a key is pressed", () => {
  document.body.innerHTML = `<input><button>Plus</button><button>Poll</button>`;
  const [field, plus, poll] = document.querySelectorAll<HTMLElement>("input, button");
  const ringless = () =>
    Array.from(document.querySelectorAll("[data-pointed]"), (each) => each.textContent);
  startPointerFocus();

  plus?.focus();
  expect(ringless()).toEqual([]);
  fireEvent.pointerDown(document.body);
  field?.focus();
  expect(ringless()).toEqual([]);
  plus?.focus();
  poll?.focus();
  expect(ringless()).toEqual(["Poll"]);
  fireEvent.keyDown(document.body, { key: "ArrowUp" });
  expect(ringless()).toEqual([]);
  plus?.focus();
  expect(ringless()).toEqual([]);
});
