import { memo, useId } from "react";
import { hexPattern, type MapGrid } from "../../rules/map";

interface Props {
  grid: MapGrid;
  width: number;
  height: number;
}

export const GridLines = memo(function GridLines({ grid, width, height }: Props) {
  const cell = useId();
  const { type, size, offsetX, offsetY, color, opacity } = grid;
  if (opacity === 0) return null;
  // A tile cuts off half of the line along its edge: its neighbour has the other half.
  const square = { w: size, h: size, d: `M0 0H${size}V${size}H0Z` };
  const tile = type === "hex" ? hexPattern(size) : square;
  return (
    <>
      <pattern
        id={cell}
        x={offsetX}
        y={offsetY}
        width={tile.w}
        height={tile.h}
        patternUnits="userSpaceOnUse"
      >
        <path d={tile.d} fill="none" stroke={color} strokeOpacity={opacity} />
      </pattern>
      <rect width={width} height={height} fill={`url(#${cell})`} pointerEvents="none" />
    </>
  );
});
