// The fog tool: boxes and outlines in one stroke, and outlines that are set corner by corner.
import { boxShape, cornersShape, type DrawnFog, lassoShape, withCorner } from "./fogShapes";
import type { Gesture, Hands, MapCall, MapPointer, Outcome, Tools } from "./hands";

/** Shift does the other of what the brush is set to. */
function draw(shape: DrawnFog | null, { mode }: Tools, shift: boolean): MapCall[] {
  const other = mode === "reveal" ? "hide" : "reveal";
  return shape ? [{ call: "fog", shape, mode: shift ? other : mode }] : [];
}

export const finishCorners = (hands: Hands, tools: Tools, shift: boolean): Outcome => [
  { ...hands, corners: [] },
  ...draw(cornersShape(hands.corners), tools, shift),
];

export function pressFog(hands: Hands, { world, shift }: MapPointer, tools: Tools): Outcome {
  if (tools.brush === "points") {
    const corners = withCorner(hands.corners, world, tools.pixel);
    return corners ? [{ ...hands, corners, next: world }] : finishCorners(hands, tools, shift);
  }
  const gesture: Gesture =
    tools.brush === "box"
      ? { kind: "fogBox", a: world, b: world }
      : { kind: "lasso", points: [[world.x, world.y]] };
  return [{ ...hands, gesture }];
}

/** What the stroke that ends there has drawn. */
export function strokeCalls(gesture: Gesture, end: MapPointer, tools: Tools): MapCall[] {
  if (gesture.kind === "fogBox") return draw(boxShape(gesture.a, end.world), tools, end.shift);
  if (gesture.kind === "lasso") return draw(lassoShape(gesture.points), tools, end.shift);
  return [];
}
