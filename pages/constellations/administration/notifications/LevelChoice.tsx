/*
 * Offers the notification levels for the whole constellation as radio buttons. The checked one is
 * read from the constellation's own record, not from local state, so a choice shows as soon as
 * `setWholeLevel` changes that record and goes back if the change is undone.
 */
import { useId } from "react";
import { NOTIFY_LEVELS, type NotifyLevel } from "../../../../bridge/records/constellations/Nebula";
import { useConstellation, useHere } from "../../basics/here";
import { LEVEL_NAMES } from "../../basics/lists/notify";
import { setWholeLevel } from "./changes";
import styles from "./LevelChoice.module.css";

/**
 * Typed as a full Record, so a new level won't compile until it has a text here.
 */
const WHAT: Record<NotifyLevel, string> = {
  all: "Every message in nebulas you can see",
  mentions:
    "When someone mentions you, @everyone or a role you have (recommended for big constellations)",
  none: "Only badges you open yourself",
};

export function LevelChoice() {
  const { constellationId } = useHere();
  const chosen = useConstellation(({ me }) => me.notify);
  // Radios sharing a name exclude one another, so the name has to be unique on the page.
  const group = useId();
  return (
    <div role="radiogroup" aria-label="Notify me about" className={styles.levels}>
      {NOTIFY_LEVELS.map((level) => (
        <label key={level} className={styles.level}>
          <input
            type="radio"
            name={group}
            checked={level === chosen}
            onChange={() => void setWholeLevel(constellationId, level)}
          />
          <strong>{LEVEL_NAMES[level]}</strong>
          <span>{WHAT[level]}</span>
        </label>
      ))}
    </div>
  );
}
