import { render } from "@testing-library/react";
import { beforeEach, expect, test, vi } from "vitest";
import { pass } from "../../../tests/pages/mainScreen";
import { BirthdayConfetti } from "./BirthdayConfetti";

const KEY = "nimbro.bday.priya.Mon Dec 21 2026";

function open() {
  const view = render(<BirthdayConfetti userId="priya" name="Priya Raman" />);
  const shown = view.container.textContent;
  return { ...view, shown };
}

beforeEach(() => {
  localStorage.clear();
  vi.useFakeTimers({ now: new Date(2026, 11, 21, 9) });
});

test("it rains once a day, and leaves nothing behind", async () => {
  const { container, shown, unmount } = open();
  expect([shown, localStorage.getItem(KEY)]).toEqual([" It's Priya's birthday today!", "1"]);
  await pass(4199);
  expect(container.querySelectorAll("i")).toHaveLength(60);
  await pass(1);
  expect(container.innerHTML).toBe("");

  unmount();
  expect(open().shown).toBe("");
  vi.setSystemTime(new Date(2026, 11, 22, 0));
  expect(open().shown).not.toBe("");
});

test("for people who ask for less motion the day passes without it", () => {
  vi.spyOn(window, "matchMedia").mockReturnValue({ matches: true } as MediaQueryList);
  expect([open().shown, localStorage.getItem(KEY)]).toEqual(["", "1"]);
});

test("a locked storage spoils no birthday", () => {
  vi.spyOn(Storage.prototype, "getItem").mockImplementation(() => {
    throw new Error("Locked");
  });
  vi.spyOn(Storage.prototype, "setItem").mockImplementation(() => {
    throw new Error("Locked");
  });
  expect(open().shown).not.toBe("");
});
