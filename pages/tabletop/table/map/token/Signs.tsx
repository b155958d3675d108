/*
 * Places the signs around a token: conditions and elevation at the right, the name below, the lock
 * at the left and the hidden mark above. Each sits in a `Sign` set against the edges of `box`.
 * `seesAll` adds the lock, the hidden mark and names that are otherwise not shown, the latter
 * fainter.
 */
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { BAR_STEP } from "./Bars";
import { Conditions } from "./Conditions";
import { Sign } from "./Sign";
import styles from "./token.module.css";

interface Props {
  token: Token;
  /** That the token fills, around its middle. */
  box: { x: number; y: number; width: number; height: number };
  /** By a game master. */
  seesAll: boolean;
  /** How many bars stand over the name. */
  barCount: number;
}

/** What is told of a token around its disc. */
export function Signs({ token, box, seesAll, barCount }: Props) {
  const { name, showName, layer, elevation = 0, locked } = token;
  const { x: left, y: top } = box;
  // The middle of the token is 0, so a box from -35 with a width of 70 ends at 35.
  const [right, bottom] = [left + box.width, top + box.height];
  // An estimate from the number of characters, as the text is not measured: "Ogre" gives 4 × 6.8 +
  // 12 = 39.2.
  const tagWidth = 6.8 * name.length + 12;
  return (
    <>
      <Sign x={right - 6} y={top + 4}>
        <Conditions {...token} />
      </Sign>
      {name && (showName || seesAll) && (
        <Sign
          x={0}
          y={bottom + 4 + BAR_STEP * barCount}
          className={styles.name}
          opacity={showName ? 1 : 0.6}
        >
          <rect x={-tagWidth / 2} width={tagWidth} height={16} rx={5} />
          <text y={12}>{name}</text>
        </Sign>
      )}
      {layer === "gm" && seesAll && (
        <Sign x={0} y={top - 6} className={styles.hiddenMark}>
          <text>Hidden</text>
        </Sign>
      )}
      {elevation !== 0 && (
        <Sign x={right - 6} y={top - 2} className={styles.elevation}>
          <rect y={-16} width={50} height={16} rx={8} />
          <text x={25} y={-4.5}>
            {elevation > 0 ? "↑" : "↓"} {Math.abs(elevation)} ft
          </text>
        </Sign>
      )}
      {locked && seesAll && (
        <Sign x={left + 2} y={top + 2} className={styles.lock}>
          <title>Locked</title>
          <rect width={14} height={14} rx={4} />
          <path d="M4.5 6.5V5a2.5 2.5 0 0 1 5 0v1.5M3.8 6.5h6.4v4.2H3.8Z" />
        </Sign>
      )}
    </>
  );
}
