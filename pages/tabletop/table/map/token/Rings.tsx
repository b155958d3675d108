import type { Token } from "../../../../../bridge/records/tabletop/Token";
import type { MapGrid } from "../../../rules/map";
import styles from "./token.module.css";

/** What holds of a token just now. */
export interface TokenStates {
  isSelected: boolean;
  isTarget: boolean;
  /** It is its turn. */
  isActive: boolean;
  /** Together with others. */
  isPicked: boolean;
  /** Whoever plays it speaks. */
  isSpeaking: boolean;
  /** Out of range of the attack that waits for its target. */
  isFar: boolean;
  /** Under the pointer, which places it until it lets go. */
  isHeld: boolean;
}

interface Props {
  /** Of its disc. */
  radius: number;
  is: TokenStates;
}

interface BelowProps extends Props {
  aura: Token["aura"];
  grid: MapGrid;
}

export const RingsBelow = ({ radius, is, aura, grid }: BelowProps) => (
  <>
    {aura && aura.radiusFt > 0 && (
      <circle
        className={styles.aura}
        r={radius + 3 + (aura.radiusFt / grid.feet) * grid.size}
        fill={aura.color}
        stroke={aura.color}
      />
    )}
    {is.isSpeaking && <circle className={styles.speaking} r={radius + 5} />}
    {is.isActive && <circle className={styles.turn} r={radius + 9} />}
  </>
);

export function RingsAbove({ radius, is }: Props) {
  const [from, to] = [radius + 2, radius + 12];
  return (
    <>
      {is.isSelected && <circle className={styles.selected} r={radius + 6} />}
      {is.isPicked && <circle className={styles.picked} r={radius + 7} />}
      {is.isTarget && (
        <g className={styles.target}>
          <circle r={radius + 6} />
          <path d={`M0 ${-from}V${-to}M0 ${from}V${to}M${-from} 0H${-to}M${from} 0H${to}`} />
        </g>
      )}
    </>
  );
}
