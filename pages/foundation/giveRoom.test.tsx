/*
 * Checks that the slot takes on its row's height only after the pending timers have run, both when
 * the row grows and when it shrinks to nothing.
 */
import { render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { stubResizes } from "../../tests/pages/resizes";
import { giveRoom } from "./giveRoom";

test("what comes, and what goes, moves its neighbours once the pointer rests", () => {
  vi.useFakeTimers();
  const resize = stubResizes();
  render(
    <div data-testid="slot">
      <p ref={giveRoom} />
    </div>,
  );
  const slot = screen.getByTestId("slot");
  const height = vi.spyOn(HTMLElement.prototype, "offsetHeight", "get");
  // Each height gives a pair, before and after the timers: 60 gives "" then "60px", and 0 gives
  // "60px" then "0px".
  const heights = [60, 0].flatMap((now) => {
    height.mockReturnValue(now);
    resize();
    const before = slot.style.height;
    vi.runAllTimers();
    return [before, slot.style.height];
  });
  expect(heights).toEqual(["", "60px", "60px", "0px"]);
});
