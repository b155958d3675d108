// One piece of each kind. It is drawn again only when it has changed itself: of a thousand, one is dragged.
import { memo, type ReactNode } from "react";
import { materialOf } from "../../../basics/map/looks";
import { markOf } from "../../../basics/map/marks";
import type { PieceOf } from "../../../rules/builtMap";
import styles from "./built.module.css";
import { Hidden } from "./Hidden";
import { ObjectShape } from "./ObjectShape";
import { Wall } from "./Wall";

interface States {
  /** Somebody works on another layer. */
  isAside: boolean;
  /** From players, for whoever sees it nevertheless. */
  isHidden: boolean;
}

interface FrameProps extends States {
  mark: ReturnType<typeof markOf>;
  /** Around a hidden one. */
  outline: ReactNode;
  children: ReactNode;
}

const Frame = ({ mark, isAside, isHidden, outline, children }: FrameProps) => (
  <g {...mark} opacity={isAside ? 0.45 : undefined}>
    <Hidden on={isHidden} outline={outline}>
      {children}
    </Hidden>
  </g>
);

interface FloorProps extends States {
  floor: PieceOf<"floors">;
  /** With which the names of all grounds begin. */
  materials: string;
  edge: string;
}

export const FloorPiece = memo(function FloorPiece({ floor, materials, edge, ...is }: FloorProps) {
  const points = floor.points.join(" ");
  const outline = <polygon points={points} strokeWidth={3} strokeDasharray="10 7" />;
  return (
    <Frame mark={markOf("floors", floor)} outline={outline} {...is}>
      <polygon
        points={points}
        fill={`url(#${materials}${materialOf(floor.material).id})`}
        stroke={edge}
        strokeWidth={6}
        strokeLinejoin="round"
      />
    </Frame>
  );
});

interface ObjectProps extends States {
  object: PieceOf<"objects">;
}

export const ObjectPiece = memo(function ObjectPiece({ object, ...is }: ObjectProps) {
  const { x, y, w, h } = object;
  const outline = <rect x={x - 3} y={y - 3} width={w + 6} height={h + 6} />;
  return (
    <Frame mark={markOf("objects", object)} outline={outline} {...is}>
      <ObjectShape object={object} />
    </Frame>
  );
});

interface WallProps extends States {
  wall: PieceOf<"walls">;
  color: string;
}

export const WallPiece = memo(function WallPiece({ wall, color, ...is }: WallProps) {
  const outline = <polyline points={wall.points.join(" ")} />;
  return (
    <Frame mark={markOf("walls", wall)} outline={outline} {...is}>
      <Wall wall={wall} color={color} />
    </Frame>
  );
});

export const NotePiece = memo(function NotePiece({ note }: { note: PieceOf<"notes"> }) {
  const { x, y, text } = note;
  return (
    <g {...markOf("notes", note)} className={styles.note} transform={`translate(${x} ${y})`}>
      <title>{text}</title>
      <rect x={-12} y={-12} width={24} height={24} rx={6} />
      <text y={5}>!</text>
    </g>
  );
});
