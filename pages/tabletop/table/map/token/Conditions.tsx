/*
 * Draws up to four conditions of a token as round badges, 15 apart, each with two letters and its
 * full name as a title. Further ones are left out.
 */
import type { Token } from "../../../../../bridge/records/tabletop/Token";
import styles from "./token.module.css";

const SHOWN = 4;

/** What a token suffers from, one below the other, with the rounds that are left of it. */
export const Conditions = ({ conditions, conditionTimers = {} }: Token) =>
  conditions.slice(0, SHOWN).map((condition, at) => {
    // Without a timer this is 0, which hides both the counter and the addition to the title.
    const rounds = conditionTimers[condition] ?? 0;
    // 1 gives "1 round left", 3 gives "3 rounds left".
    const left = ` · ${rounds} round${rounds === 1 ? "" : "s"} left`;
    return (
      <g key={condition} className={styles.condition} transform={`translate(0 ${15 * at})`}>
        <title>{rounds > 0 ? condition + left : condition}</title>
        <circle r={7} />
        <text y={3.2}>{condition.slice(0, 2).toUpperCase()}</text>
        {rounds > 0 && (
          <g className={styles.rounds} transform="translate(-14)">
            <circle r={6} />
            <text y={2.8}>{rounds}</text>
          </g>
        )}
      </g>
    );
  });
