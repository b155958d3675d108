import { memo, type ReactNode, useId } from "react";
import { materialOf, type ThemeLook } from "../../../basics/map/looks";
import { type BuiltMap, type Floor, pieceHidden } from "../../../rules/builtMap";
import { ALL_LAYERS, type MapGrid } from "../../../rules/map";
import { BuiltDefs } from "./BuiltDefs";
import styles from "./built.module.css";
import { Hidden } from "./Hidden";
import { ObjectShape } from "./ObjectShape";
import { Wall } from "./Wall";

type Piece = Pick<Floor, "id" | "layer" | "hidden">;

interface Props {
  built: BuiltMap;
  grid: MapGrid;
  theme: ThemeLook;
  /** The kinds of pieces that show. */
  layers?: typeof ALL_LAYERS;
  showNotes?: boolean;
  /** Marks what players don't see. */
  gmMarks?: boolean;
  /** The id of the layer that somebody works on, empty for the base map. All else steps back. */
  only?: string;
}

/** What a game master has drawn: grounds, then things, then walls. Each piece tells which one it is. */
export const BuiltLayer = memo(function BuiltLayer({
  built,
  grid,
  theme,
  layers = ALL_LAYERS,
  showNotes = false,
  gmMarks = false,
  only,
}: Props) {
  // Two maps may be on the page, each with a grid of its own.
  const materials = useId();

  function pieceOf(kind: string, piece: Piece, shape: ReactNode, outline: ReactNode) {
    const isAside = only !== undefined && only !== (piece.layer ?? "");
    return (
      <g key={piece.id} data-piece={`${kind}:${piece.id}`} opacity={isAside ? 0.45 : undefined}>
        <Hidden on={gmMarks && pieceHidden(piece, built.layers)} outline={outline}>
          {shape}
        </Hidden>
      </g>
    );
  }

  return (
    <>
      <BuiltDefs id={materials} grid={grid} />
      {layers.floor &&
        built.floors.map((floor) => {
          const points = floor.points.join(" ");
          const fill = `url(#${materials}${materialOf(floor.material).id})`;
          return pieceOf(
            "floors",
            floor,
            <polygon
              points={points}
              fill={fill}
              stroke={theme.wall}
              strokeWidth={6}
              strokeLinejoin="round"
            />,
            <polygon points={points} strokeWidth={3} strokeDasharray="10 7" />,
          );
        })}
      {layers.objects &&
        built.objects.map((object) => {
          const { x, y, w, h } = object;
          return pieceOf(
            "objects",
            object,
            <ObjectShape object={object} />,
            <rect x={x - 3} y={y - 3} width={w + 6} height={h + 6} />,
          );
        })}
      {layers.walls &&
        built.walls.map((wall) =>
          pieceOf(
            "walls",
            wall,
            <Wall wall={wall} color={theme.wall} />,
            <polyline points={wall.points.join(" ")} />,
          ),
        )}
      {layers.notes &&
        showNotes &&
        built.notes.map(({ id, x, y, text }) => (
          <g
            key={id}
            data-piece={`notes:${id}`}
            className={styles.note}
            transform={`translate(${x} ${y})`}
          >
            <title>{text}</title>
            <rect x={-12} y={-12} width={24} height={24} rx={6} />
            <text y={5}>!</text>
          </g>
        ))}
    </>
  );
});
