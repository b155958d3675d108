import type { Point } from "../../../basics/map/panZoom";
import type { MapPoint } from "../../../rules/map";
import type { Gesture } from "./hands";
import { boxPath, dotsAt, Line, pathThrough } from "./Line";

const GOLD = "#ffd08a";
const WASH = "#ffd08a29";

interface Props {
  gesture: Gesture;
  corners: readonly MapPoint[];
  /** Where the next corner would be, while there are any. */
  next: Point | null;
}

/** The shape of fog that is being drawn. */
export function FogDraft({ gesture, corners, next }: Props) {
  const [first] = corners;
  return (
    <>
      {gesture.kind === "fogBox" && (
        <Line d={boxPath(gesture.a, gesture.b)} width={2} color={GOLD} dash="8 5" fill={WASH} />
      )}
      {gesture.kind === "lasso" && (
        <Line d={pathThrough(gesture.points)} width={2} color={GOLD} fill={WASH} />
      )}
      {first && next && (
        <>
          <Line
            d={pathThrough([...corners, [next.x, next.y]])}
            width={2}
            color={GOLD}
            dash="8 5"
            fill={WASH}
          />
          <Line d={dotsAt(corners)} width={8} color={GOLD} />
          {/* A press there closes the outline. */}
          <Line d={dotsAt([first])} width={14} color={GOLD} />
        </>
      )}
    </>
  );
}
