import type { Scene } from "../../../../../bridge/records/tabletop/Scene";
import type { Point } from "../../../basics/map/panZoom";
import { type Diagonal, gridFeet } from "../../../rules/map";
import { Label } from "./Label";
import { dotsAt, Line } from "./Line";

interface Props {
  /** Where the measure began. */
  a: Point;
  /** Where the pointer is. */
  b: Point;
  /** The reach of a spell around the pointer, and no distance. */
  circle: boolean;
  templateFt: number;
  scene: Pick<Scene, "grid">;
  diagonal?: Diagonal;
}

export function Ruler({ a, b, circle, templateFt, scene: { grid }, diagonal }: Props) {
  if (circle) {
    const r = (templateFt / grid.feet) * grid.size;
    const around = `M${b.x - r} ${b.y}a${r} ${r} 0 1 0 ${2 * r} 0a${r} ${r} 0 1 0 ${-2 * r} 0Z`;
    return (
      <>
        <Line d={around} width={2} color="#ef5a4a" dash="6 5" fill="#ef5a4a2e" />
        <Label at={[b.x, b.y + r]}>
          <rect x={-46} y={6} width={92} height={20} rx={6} fill="#3a1a14" />
          <text y={20} fontSize={12} style={{ fill: "#ffd08a" }}>
            {templateFt} ft radius
          </text>
        </Label>
      </>
    );
  }
  const feet = gridFeet([a.x, a.y], [b.x, b.y], grid, diagonal);
  return (
    <>
      <Line d={`M${a.x} ${a.y}L${b.x} ${b.y}`} width={3} color="#ffb347" dash="10 7" />
      <Line d={dotsAt([[a.x, a.y]])} width={8} color="#ffb347" />
      <Label at={[b.x, b.y]}>
        <rect x={-26} y={-26} width={52} height={22} rx={7} fill="#ffb347" />
        <text y={-10} fontSize={13} style={{ fill: "#2a1406" }}>
          {feet} ft
        </text>
      </Label>
    </>
  );
}
