/*
 * Shows the newest roll as a card over the map for a few seconds. The overlay picks the roll, and
 * the card, keyed by the roll's id, runs its own timer, so the next roll starts with a full one.
 */
import { useEffect, useState } from "react";
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf, useCfStore } from "../../basics/cf";
import { localNow } from "../../basics/clock";
import { DieFace } from "./DieFace";
import styles from "./RollCardOverlay.module.css";
import { labelOf, landsOnMap, luckOf, whoRolled } from "./rolls";

/** What was rolled just before the card could show counts too. */
const GRACE_MS = 2000;
const SHOWN_MS = 3800;

/** Shows over the map what has just been rolled. */
export function RollCardOverlay() {
  const cf = useCfStore();
  /** By the server's clock, as the rolls are. */
  const [since] = useState(() => localNow() + cf.getState().serverOffset - GRACE_MS);
  // Looks at the first roll alone: if that one does not land on the map, an older card goes as
  // well. Mounted at second 10, it takes rolls from second 8 on.
  const roll = useCf((table) => {
    const [newest] = table.t.rolls;
    const isNew = newest && landsOnMap(table, newest) && Date.parse(newest.createdAt) >= since;
    return isNew ? newest : null;
  });
  return (
    <div role="status" className={styles.place}>
      {roll && <RollCard key={roll.id} roll={roll} />}
    </div>
  );
}

function RollCard({ roll }: { roll: Roll }) {
  const who = useCf((cf) => whoRolled(cf, roll));
  const [isOver, setOver] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setOver(true), SHOWN_MS);
    // A card that is replaced early must not leave its timer running.
    return () => clearTimeout(timer);
  }, []);
  if (isOver) return null;

  const { total, expression, result } = roll;
  const luck = luckOf(roll);
  // With luck the heading says "Natural 20!" or "Natural 1", so the total moves to the end of this
  // line.
  const line = [who, labelOf(roll) || expression, ...(luck ? [total] : [])].join(" · ");
  return (
    <div className={styles.card} data-luck={luck}>
      <DieFace value={luck ? (result.natural ?? total) : total} size={72} luck={luck} />
      <div className={styles.words}>
        <strong>{luck === "best" ? "Natural 20!" : luck === "worst" ? "Natural 1" : total}</strong>
        <p>
          <EmojiText text={line} />
        </p>
        <p className={styles.sum}>{result.breakdown}</p>
      </div>
    </div>
  );
}
