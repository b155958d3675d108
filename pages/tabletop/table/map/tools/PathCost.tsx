import type { PanZoom } from "../../../basics/map/panZoom";
import { readMap } from "../../../basics/map/readMap";
import { type MapPoint, pathCost } from "../../../rules/map";
import type { MapViewInputs } from "../MapViewInputs";
import { Label } from "./Label";
import { dotsAt, Line, pathThrough } from "./Line";

const WIDTH = 150;
const HEIGHT = 44;
/** From the end of the path. */
const ASIDE = 26;
const ABOVE = 40;

interface Props extends Pick<MapViewInputs, "scene" | "diagonal"> {
  movement: NonNullable<MapViewInputs["movement"]>;
  /** Centres of the token, from where it lay. */
  points: readonly MapPoint[];
  panZoom: PanZoom;
}

/** What it costs to go there in this turn. Whoever goes too far is told, and may go: the server decides. */
export function PathCost({ scene, diagonal, movement, points, panZoom }: Props) {
  const { grid, built } = scene;
  const { left, dashExtra } = movement;
  const [start, ...later] = points;
  const end = later.at(-1);
  if (!start || !end) return null;
  const cost = pathCost(points, grid, readMap(built).terrain, diagonal);
  const isTooFar = cost > left;
  const color = isTooFar ? "#ff6b5a" : "#ffb347";
  const advice = dashExtra === 0 ? "Too far this turn" : "Too far: Dash first";
  // A path of more cells than anybody counts has no cost to tell.
  const isCounted = cost < Number.MAX_SAFE_INTEGER;
  const hasRoom = panZoom.roomBeside({ x: end[0], y: end[1] }) > ASIDE + WIDTH;
  const x = hasRoom ? ASIDE : -ASIDE - WIDTH;
  const middle = x + WIDTH / 2;
  return (
    <>
      <Line d={pathThrough(points)} width={5} color={color} />
      <Line d={dotsAt(later)} width={12} color={color} />
      <Label at={end}>
        <rect
          x={x}
          y={-ABOVE}
          width={WIDTH}
          height={HEIGHT}
          rx={10}
          fill="#1e1916"
          stroke={color}
          strokeWidth={1.5}
        />
        {isCounted && (
          <text x={middle} y={20 - ABOVE} fontSize={15} style={{ fill: "#ffffff" }}>
            {cost} of {left} ft
          </text>
        )}
        <text
          x={middle}
          y={(isCounted ? 36 : 27) - ABOVE}
          fontSize={isCounted ? 11 : 13}
          style={{ fill: isTooFar ? color : "#d8c8bc" }}
        >
          {isTooFar ? advice : "Space adds a turn"}
        </text>
      </Label>
    </>
  );
}
