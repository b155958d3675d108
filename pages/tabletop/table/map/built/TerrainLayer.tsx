/*
 * Draws the hard ground of a built map as SVG polygons. `TerrainLayer` defines one hatch pattern
 * and hands its id to each `Area`, which fills itself with it unless it is water; water gets its
 * look from its class alone. Whether an area is hidden is worked out in the layer and passed down
 * as a plain boolean, so a memoised `Area` is drawn again only when one of its own props changes.
 */
import { memo, useId } from "react";
import { markOf } from "../../../basics/map/marks";
import { type BuiltMap, pieceHidden, type Terrain } from "../../../rules/builtMap";
import styles from "./built.module.css";

const TITLES = {
  water: "Deep water: costs double",
  difficult: "Difficult terrain: costs double",
};

interface AreaProps {
  area: Terrain;
  /**
   * The bare id of the pattern; `Area` wraps it as `url(#…)`.
   */
  hatch: string;
  isHidden: boolean;
  isTold: boolean;
}

const Area = memo(function Area({ area, hatch, isHidden, isTold }: AreaProps) {
  const isWater = area.kind === "water";
  return (
    <polygon
      {...markOf("terrain", area)}
      className={isWater ? styles.water : styles.difficult}
      points={area.points.join(" ")}
      fill={isWater ? undefined : `url(#${hatch})`}
      opacity={isHidden ? 0.38 : undefined}
    >
      {isTold && <title>{TITLES[area.kind]}</title>}
    </polygon>
  );
});

interface Props {
  built: BuiltMap;
  /** Marks what players don't see. */
  gmMarks: boolean;
  /** Tells under the pointer what it is: not where fog may lie over it. */
  isTold: boolean;
}

/** Ground that is hard to cross. */
export const TerrainLayer = memo(function TerrainLayer({ built, gmMarks, isTold }: Props) {
  // Ids hold for the whole document, so a fixed one would clash if two layers were mounted at
  // once.
  const hatch = useId();
  return (
    <>
      <pattern
        id={hatch}
        width={12}
        height={12}
        patternUnits="userSpaceOnUse"
        patternTransform="rotate(45)"
      >
        <rect width={12} height={12} fill="rgb(90 58 30 / 45%)" />
        <rect width={4} height={12} fill="rgb(255 208 138 / 22%)" />
      </pattern>
      {built.terrain?.map((area) => (
        <Area
          key={area.id}
          area={area}
          hatch={hatch}
          isHidden={gmMarks && pieceHidden(area, built.layers)}
          isTold={isTold}
        />
      ))}
    </>
  );
});
