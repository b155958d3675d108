import { memo } from "react";
import { MATERIALS } from "../../../basics/map/looks";
import type { MapGrid } from "../../../rules/map";

/** Boards, and waves that go on from tile to tile. */
function grainOf(material: string, size: number) {
  if (material === "wood") {
    const boards = [0.25, 0.5, 0.75].map((at) => `M0 ${at * size}H${size}`).join("");
    return <path d={boards} stroke="rgb(0 0 0 / 18%)" />;
  }
  if (material !== "water") return null;
  const [quarter, half, crest] = [size / 4, size / 2, size / 10];
  const wave = (y: number) =>
    `M0 ${y}Q${quarter} ${y - crest} ${half} ${y}Q${3 * quarter} ${y + crest} ${size} ${y}`;
  return (
    <path
      d={wave(0.35 * size) + wave(0.75 * size)}
      fill="none"
      stroke="rgb(255 255 255 / 15%)"
      strokeWidth={1.5}
    />
  );
}

/** A tile of each material, as large as a cell. Its name is `id` and that of the material. */
export const BuiltDefs = memo(function BuiltDefs({ id, grid }: { id: string; grid: MapGrid }) {
  const { type, size, offsetX, offsetY } = grid;
  return (
    <defs>
      {MATERIALS.map(({ id: material, fill, line }) => (
        <pattern
          key={material}
          id={`${id}${material}`}
          x={offsetX}
          y={offsetY}
          width={size}
          height={size}
          patternUnits="userSpaceOnUse"
        >
          <rect width={size} height={size} fill={fill} />
          {grainOf(material, size)}
          {/* The cells of a hex grid have other edges. */}
          {type === "square" && <rect width={size} height={size} fill="none" stroke={line} />}
        </pattern>
      ))}
    </defs>
  );
});
