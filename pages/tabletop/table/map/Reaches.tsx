import { type MapGrid, type Placed, tokenCenter } from "../../rules/map";
import type { MapViewInputs } from "./MapViewInputs";
import styles from "./Reaches.module.css";
import type { LiftedToken } from "./tools/useMapCalls";

/** All cells that lie no further from a token. */
function boxAround({ x, y, w, h }: Placed, feet: number, { size, feet: each }: MapGrid) {
  const cells = Math.round(feet / each);
  return {
    x: x - cells * size,
    y: y - cells * size,
    width: (w + 2 * cells) * size,
    height: (h + 2 * cells) * size,
  };
}

interface Props {
  inputs: MapViewInputs;
  lifted: LiftedToken | null;
  /** A creature under the pointer. */
  hoveredId: string | null;
}

/** How far creatures get in this turn, and how far they strike. */
export function Reaches({ inputs, lifted, hoveredId }: Props) {
  const { scene, tokens, movement, aim } = inputs;
  const { grid } = scene;
  const find = (id: string | null | undefined) => tokens.find((token) => token.id === id);

  const mover = find(movement?.tokenId);
  const isOtherLifted = lifted !== null && lifted.id !== mover?.id;
  const attacker = find(aim?.attackerId);
  const hovered = find(hoveredId);
  const hoveredReach = hovered && inputs.reachOf?.(hovered);
  return (
    <g className={styles.reaches}>
      {movement && mover && !isOtherLifted && (
        <MovementRings movement={movement} token={{ ...mover, ...lifted?.from }} grid={grid} />
      )}
      {aim && attacker && <AimBoxes reach={aim.reach} token={attacker} grid={grid} />}
      {hovered && hoveredReach ? (
        <rect className={styles.threat} rx={6} {...boxAround(hovered, hoveredReach, grid)} />
      ) : null}
    </g>
  );
}

interface RingsProps {
  movement: NonNullable<MapViewInputs["movement"]>;
  token: Placed;
  grid: MapGrid;
}

function MovementRings({ movement: { left, dashExtra }, token, grid }: RingsProps) {
  const [cx, cy] = tokenCenter(token, grid);
  const radiusOf = (feet: number) => (feet / grid.feet + token.w / 2) * grid.size;
  return (
    <>
      {left > 0 && <circle className={styles.walk} cx={cx} cy={cy} r={radiusOf(left)} />}
      {dashExtra > 0 && (
        <circle className={styles.dash} cx={cx} cy={cy} r={radiusOf(left + dashExtra)} />
      )}
    </>
  );
}

interface BoxesProps {
  reach: NonNullable<MapViewInputs["aim"]>["reach"];
  token: Placed;
  grid: MapGrid;
}

function AimBoxes({ reach: { melee, normal, long }, token, grid }: BoxesProps) {
  const boxes = [
    { look: styles.melee, feet: melee },
    { look: styles.normal, feet: normal === melee ? null : normal },
    { look: styles.long, feet: long === normal ? null : long },
  ];
  return boxes.map(({ look, feet }) =>
    feet !== null && Number.isFinite(feet) ? (
      <rect key={look} className={look} rx={8} {...boxAround(token, feet, grid)} />
    ) : null,
  );
}
