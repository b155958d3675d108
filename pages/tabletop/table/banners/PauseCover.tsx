/*
 * Covers the map for players while the table is paused, and names who paused it and why.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import styles from "./PauseCover.module.css";

/** Over the map of players. Their panels beside it stay in reach. */
export function PauseCover() {
  // Null for the game master, who gets a banner with a way to resume instead.
  const paused = useCf(({ t, isGm }) => (isGm ? null : t.campaign.live.paused));
  const name = useCf(({ nameOf }) => paused && nameOf(paused.by));
  if (!paused) return null;
  // The message "Back in 10" adds a colon and the quoted words after "paused the game"; with an
  // empty one the sentence ends there.
  const why = paused.message && `: “${paused.message}”`;
  return (
    <div role="status" className={styles.cover}>
      <span aria-hidden="true" className={styles.sign}>
        ❚❚
      </span>
      <h2>The table is paused</h2>
      <p>
        <EmojiText
          text={`${name} paused the game${why}. Tokens and rolls wait until it starts again. You can still look at your sheet.`}
        />
      </p>
    </div>
  );
}
