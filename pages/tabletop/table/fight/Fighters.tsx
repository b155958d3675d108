/*
 * Lists the fighters of the current combat in the order in which the store holds them, and draws
 * nothing without a combat.
 */
import { useRef } from "react";
import { useCf } from "../../basics/cf";
import { FighterRow } from "./FighterRow";
import styles from "./TurnOrder.module.css";

/** All who fight, in the order of their turns. */
export function Fighters() {
  const entries = useCf(({ t }) => t.combat?.entries);
  // One ref for all rows, so that any row can tell which one is being dragged. Changing it draws
  // nothing again.
  const dragged = useRef<string>(null);
  if (!entries) return null;
  return (
    <ol aria-label="Turn order" className={styles.fighters}>
      {entries.map((fighter, place) => (
        <FighterRow
          key={fighter.tokenId}
          fighter={fighter}
          isFirst={place === 0}
          isLast={place === entries.length - 1}
          dragged={dragged}
        />
      ))}
    </ol>
  );
}
