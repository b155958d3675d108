import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { TrailIcon } from "../../../chat/basics/TrailIcon";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { quoted } from "../../../foundation/text/previews";
import { useHere } from "../../basics/here";
import { inFront, openThread, useBeside } from "../beside";
import styles from "./TrailChips.module.css";

/** The trails of a nebula, under its row. */
export function TrailChips({ nebula: { id: nebulaId, threads } }: { nebula: Nebula }) {
  const { constellationId } = useHere();
  const openId = useBeside(inFront);
  if (threads.length === 0) return null;
  return (
    <ul className={styles.trails}>
      {threads.map(({ id, title, unread }) => (
        <li key={id}>
          <button
            type="button"
            className={styles.trail}
            aria-current={id === openId || undefined}
            onClick={() => openThread(constellationId, { id, title, nebulaId })}
          >
            <TrailIcon size={13} />
            <span className={styles.title}>
              <EmojiText text={quoted(title)} />
            </span>
            {unread > 0 && id !== openId && (
              <span role="img" className={styles.dot} aria-label={`${unread} new`} />
            )}
          </button>
        </li>
      ))}
    </ul>
  );
}
