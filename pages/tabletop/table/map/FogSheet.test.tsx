import { fireEvent, render } from "@testing-library/react";
import { expect, test, vi } from "vitest";
import type { FogShape } from "../../../../bridge/records/tabletop/Scene";
import { createPanZoom } from "../../basics/map/panZoom";
import { type MapPoint, pointInPolygon } from "../../rules/map";
import { FogSheet } from "./FogSheet";

/** A canvas that knows what covers one point of the map. */
function watchPoint(point: MapPoint) {
  let isLost = false;
  let isCovered = false;
  vi.stubGlobal(
    "Path2D",
    class {
      points: MapPoint[] = [];
      rect(x: number, y: number, w: number, h: number) {
        this.points = [
          [x, y],
          [x + w, y],
          [x + w, y + h],
          [x, y + h],
        ];
      }
      lineTo(x: number, y: number) {
        this.points.push([x, y]);
      }
    },
  );
  const brush = {
    globalCompositeOperation: "source-over",
    setTransform() {
      brush.globalCompositeOperation = "source-over";
      isCovered = false;
    },
    clip() {},
    fill({ points }: { points: MapPoint[] }) {
      if (pointInPolygon(point, points))
        isCovered = brush.globalCompositeOperation === "source-over";
    },
    isContextLost: () => isLost,
  };
  vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(brush as never);
  return {
    isCovered: () => isCovered,
    lose(lost: boolean) {
      isLost = lost;
    },
  };
}

const step = (mode: FogShape["mode"], ...points: MapPoint[]): FogShape => ({
  id: `${points}`,
  kind: points.length === 2 ? "rect" : "poly",
  points,
  mode,
});
const all = step("reveal", [900, 900], [0, 0]);
const corner = step("hide", [0, 0], [300, 0], [0, 300]);

const show = (revealed: FogShape[]) =>
  render(
    <FogSheet
      fog={{ enabled: true, revealed }}
      width={900}
      height={900}
      panZoom={createPanZoom()}
      seesThrough={false}
    />,
  ).container.firstElementChild;

test.each<[string, FogShape[], MapPoint, boolean]>([
  ["all at first", [], [100, 100], true],
  ["beyond the edges too", [all], [-500, 100], true],
  ["nothing that is revealed", [all], [100, 100], false],
  ["what is hidden again", [all, corner], [100, 100], true],
  ["no more than that", [all, corner], [200, 200], false],
  ["nothing that a later step reveals", [all, corner, all], [100, 100], false],
])("fog covers %s", (_what, revealed, point, isCovered) => {
  const canvas = watchPoint(point);
  show(revealed);
  expect(canvas.isCovered()).toBe(isCovered);
});

test("hides all for as long as the browser has dropped its drawing", () => {
  const canvas = watchPoint([100, 100]);
  const sheet = show([all]);
  const isBlank = () => sheet?.hasAttribute("data-blank");
  const seen = [isBlank()];
  for (const [lost, news] of [
    [true, "contextlost"],
    [false, "contextrestored"],
  ] as const) {
    canvas.lose(lost);
    if (sheet) fireEvent(sheet, new Event(news));
    seen.push(isBlank());
  }
  expect(seen).toEqual([false, true, false]);
});
