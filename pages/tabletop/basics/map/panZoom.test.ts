import { expect, onTestFinished, test } from "vitest";
import { stubResizes } from "../../../../tests/pages/resizes";
import { createPanZoom, type View } from "./panZoom";
import { createPinch } from "./pinch";

/** In a box of 800 × 600 that lies at (100, 50) in the window. */
function show(width: number, height: number, room = new DOMRect(100, 50, 800, 600)) {
  const box = document.createElement("div");
  box.getBoundingClientRect = () => room;
  const panZoom = createPanZoom();
  onTestFinished(panZoom.show(box, { width, height }));
  let view: View | undefined;
  return {
    box,
    panZoom,
    grow(next: DOMRect) {
      room = next;
    },
    /** To a thousandth. */
    view() {
      panZoom.onView((next) => {
        view = next;
      })();
      const { x = 0, y = 0, z = 0 } = view ?? {};
      return [x, y, z].map((each) => Math.round(each * 1000) / 1000);
    },
  };
}

test.each([
  [1400, 980, [20, 34, 0.543]],
  [100, 100, [300, 200, 2]],
  [20_000, 20_000, [-600, -700, 0.1]],
])("a map of %i × %i shows whole, in the middle", (width, height, view) => {
  expect(show(width, height).view()).toEqual(view);
});

test("a box that had no size shows its map whole as soon as it has one, and not again", () => {
  const onResize = stubResizes();
  const { grow, view } = show(100, 100, new DOMRect());
  expect(view()).toEqual([0, 0, 1]);
  for (const width of [800, 400]) {
    grow(new DOMRect(0, 0, width, 600));
    onResize();
    expect(view()).toEqual([300, 200, 2]);
  }
});

test("what lies under the pointer stays there, and zoom has its limits", () => {
  const { box, panZoom, view } = show(1400, 980);
  const at = { x: 300, y: 200 };
  const place = panZoom.toWorld(at);
  // Without a pointer in happy-dom.
  const wheel = (more: Partial<WheelEvent>) => {
    const { x: clientX, y: clientY } = at;
    box.dispatchEvent(Object.assign(new Event("wheel"), { deltaX: 0, clientX, clientY, ...more }));
  };
  wheel({ deltaY: 100 });
  expect(view()[2]).toBe(0.467);
  wheel({ deltaY: -100, ctrlKey: true });
  expect(panZoom.toWorld(at).x).toBeCloseTo(place.x);
  const [x = 0, y = 0, z] = view();
  wheel({ deltaY: 100, shiftKey: true });
  expect([Math.round(x - (view()[0] ?? 0)), ...view().slice(1)]).toEqual([100, y, z]);

  panZoom.lookAt({ x: 70, y: 90 });
  panZoom.zoomAt(100);
  const nearest = view();
  panZoom.zoomAt(1.25);
  expect([nearest[2], view()]).toEqual([4, nearest]);
  expect(panZoom.center().x).toBeCloseTo(70);
});

test("two fingers pull and stretch, whatever a third does", () => {
  const pinch = createPinch();
  const finger = (pointerId: number, clientX: number) => ({ pointerId, clientX, clientY: 0 });
  pinch.down(finger(1, 0));
  pinch.down(finger(2, 100));
  const moves = [finger(2, 100), finger(2, 150), finger(3, 900)].map(pinch.move);
  expect(moves).toEqual([null, { factor: 1.5, c: { x: 75, y: 0 }, dx: 25, dy: 0 }, null]);
  pinch.down(finger(3, 900));
  expect([pinch.move(finger(3, 800)), pinch.move(finger(2, 300))?.factor]).toEqual([null, 2]);
  pinch.up(finger(3, 0));
  expect([pinch.move(finger(2, 400)), pinch.active]).toEqual([null, true]);
});
