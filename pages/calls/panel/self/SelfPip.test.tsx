/*
 * Checks where the own picture lands, first through the pure place functions and then through the
 * drawn component. The drawn tests measure faked rectangles, since the test page has no layout,
 * and read the outcome from the stored preferences.
 */
import { act, cleanup, fireEvent, render, screen } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import { button, press } from "../../../../tests/pages/person";
import { aUser } from "../../../../tests/records";
import { getCallPrefs, setCallPrefs } from "../../../foundation/devices/callPrefs";
import { SelfPip } from "./SelfPip";
import { dropAt, marginsFor, placeIn } from "./selfPlace";

// Both directions must be near an edge to snap. In the last case x is near one but y is in the
// middle, so neither changes.
test.each([
  [0.1, 0.9, [0, 1]],
  [0.85, 0.1, [1, 0]],
  [0.1, 0.5, [0.1, 0.5]],
])("dropped at %d, %d it lies at %j", (x, y, [left, top]) => {
  expect(dropAt({ x, y })).toEqual({ x: left, y: top });
});

const AREA = new DOMRect(100, 50, 1000, 600);

test("a place counts in the space that the margins leave free", () => {
  // The free width is 1000 - 200 - 2 × 16 = 768, and 192 of it is 0.25. The free height is 600 -
  // 100 - 60 - 82 = 358, and 179 of it is 0.5.
  const corner = { x: 100 + 16 + 192, y: 50 + 60 + 179 };
  const placeOf = (area: DOMRect) =>
    placeIn(area, corner, { width: 200, height: 100 }, marginsFor(false, false));
  expect(placeOf(AREA)).toEqual({ x: 0.25, y: 0.5 });
  // Here 220 - 200 - 32 is below zero: with no free space the place is 1.
  expect(placeOf(new DOMRect(0, 0, 220, 600)).x).toBe(1);
});

/** Nothing is laid out here: the view lies in the area's top left corner. */
function drawView(): HTMLElement {
  setCallPrefs({ pipX: 1, pipY: 1 });
  render(<SelfPip me={aUser()} view="large" />);
  const view = screen.getByRole("figure", { name: "You" });
  if (!view.parentElement) throw new Error("The view stands alone.");
  vi.spyOn(view.parentElement, "getBoundingClientRect").mockReturnValue(AREA);
  vi.spyOn(view, "getBoundingClientRect").mockReturnValue(new DOMRect(100, 50, 200, 100));
  return view;
}

const place = () => [getCallPrefs().pipX, getCallPrefs().pipY];

test("only a real drag moves my view, and only a drop is kept", () => {
  const view = drawView();
  const drag = (to: number, end: "pointerUp" | "pointerCancel") => {
    fireEvent.pointerDown(view, { button: 0, clientX: 110, clientY: 60 });
    fireEvent.pointerMove(view, { clientX: 110 + to, clientY: 60 });
    fireEvent[end](view);
  };
  // Three pixels are fewer than the four that start a drag.
  drag(3, "pointerUp");
  drag(400, "pointerCancel");
  expect(place()).toEqual([1, 1]);
  // The last move comes right before the release, and nothing is drawn in between.
  act(() => drag(400, "pointerUp"));
  // Across, (500 - 100 - 16) / 768 = 0.5. Down, the view starts above the top margin, so its share
  // is held at 0.
  expect(place()).toEqual([0.5, 0]);

  fireEvent.doubleClick(view);
  expect(place()).toEqual([1, 1]);
});

test("my view folds to a button, and stays so in the next full frame", async () => {
  drawView();
  await press("Hide your camera (they still see you)");
  // The fold outlives this, as it is kept outside the component.
  cleanup();
  render(<SelfPip me={aUser()} view="large" />);
  expect(screen.queryByRole("figure", { name: "You" })).toBeNull();
  await press("Show your camera");
  expect(button("Hide your camera (they still see you)")).toBeTruthy();
});
