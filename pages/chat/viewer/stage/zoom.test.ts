/*
 * Runs the zoom arithmetic on plain views and rooms, with no page. The helpers chain it as the
 * viewer does: lay out the view, choose a new zoom from its scale and fit, then make the next
 * view.
 */
import { expect, test } from "vitest";
import { AT_FIT, layOut, type Room, stepZoom, toggleZoom, type View, zoomedTo } from "./zoom";

/**
 * Its height decides the fit: 500 / 600, so about 83 %.
 */
const LARGE: Room = { size: { width: 800, height: 600 }, box: { width: 1000, height: 500 } };
const SMALL: Room = { size: { width: 400, height: 300 }, box: LARGE.box };

const percent = (view: View, room: Room) => Math.round(layOut(view, room).scale * 100);

function step(view: View, room: Room, way: "in" | "out"): View {
  const { scale, fit } = layOut(view, room);
  return zoomedTo(view, room, stepZoom(scale, fit, way));
}

function doubleClick(view: View, room: Room): View {
  const { zoom, fit } = layOut(view, room);
  return zoomedTo(view, room, toggleZoom(zoom, fit));
}

// Expected are the percents at fit, after one double click and after two. A box without width
// counts as fit 1, so that photo goes to 200 % like the small one.
test.each([
  ["a large photo", LARGE, [83, 100, 83]],
  ["a small one", SMALL, [100, 200, 100]],
  ["one in a window without room", { ...LARGE, box: { width: 0, height: 484 } }, [100, 200, 100]],
])("a double click zooms %s, and the next one back to fit", (_, room, expected) => {
  const near = doubleClick(AT_FIT, room);
  const back = doubleClick(near, room);
  expect([AT_FIT, near, back].map((view) => percent(view, room))).toEqual(expected);
  expect(back).toEqual(AT_FIT);
});

test("steps end at 800 % and at fit", () => {
  let view = AT_FIT;
  const seen: number[] = [];
  // The count ends the loop should the largest zoom never be reached.
  for (let count = 0; !layOut(view, SMALL).isLargest && count < 20; count++) {
    view = step(view, SMALL, "in");
    seen.push(percent(view, SMALL));
  }
  // Each is 1.25 times the one before; the tenth would be 931 and is held at 800.
  expect(seen).toEqual([125, 156, 195, 244, 305, 381, 477, 596, 745, 800]);
  expect(step({ ...AT_FIT, zoom: 1.1 }, SMALL, "out")).toEqual(AT_FIT);
  // As the wheel turns it: the photo must fit a smaller window too.
  expect(zoomedTo({ ...AT_FIT, zoom: 1.1 }, LARGE, 0.2)).toEqual(AT_FIT);
});

// At fit, 90 / 0.8333 is 108. At zoom 4 the pan becomes 90 - 432 = -342, and (90 + 342) / 4 is 108
// again. The pans stay within reach here, so clamping does not shift the spot.
test("the spot under the pointer stays there", () => {
  const point = { x: 90, y: -60 };
  const near = zoomedTo(AT_FIT, LARGE, 4, point);
  const nearer = zoomedTo(near, LARGE, 8, point);
  const spots = [AT_FIT, near, nearer].map((view) => {
    const { pan, scale } = layOut(view, LARGE);
    return [(point.x - pan.x) / scale, (point.y - pan.y) / scale].map(Math.round);
  });
  expect(spots).toEqual([
    [108, -72],
    [108, -72],
    [108, -72],
  ]);
});

test("a zoomed photo can't be dragged away, nor stay away when the window grows", () => {
  const dragged: View = { zoom: 1.5, pan: { x: 5000, y: -5000 } };
  // At 1.5 the photo is 1200 by 900, which leaves (1200 - 1000) / 2 = 100 and (900 - 500) / 2 =
  // 200 to either side.
  expect(layOut(dragged, LARGE).pan).toEqual({ x: 100, y: -200 });
  const grown = { ...LARGE, box: { width: 1100, height: 1000 } };
  // The height now fits, so its reach is 0. The clamp yields -0, which toEqual tells apart from 0.
  expect(layOut(dragged, grown).pan).toEqual({ x: 50, y: -0 });
  expect(layOut({ ...dragged, zoom: 0.9 }, grown)).toMatchObject({ zoom: null, scale: 1 });
});
