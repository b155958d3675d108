/*
 * Draws a nebula as a single button in the chat list, either short with a hash sign or tall with
 * its constellation's icon and name. newsOf boils the counts down to one badge, its style and its
 * spoken words, and the row uses that result for the badge, the bold look and the label alike.
 */
import { memo } from "react";
import type { Nebula, NebulaPin } from "../../../../bridge/records/constellations/Nebula";
import { ConstellationIcon } from "../../../constellations/basics/ConstellationIcon";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { entering } from "../../../foundation/motion/entrances";
import { countText } from "../../../foundation/text/countText";
import { useList, useTabStop } from "./listContext";
import nebulaStyles from "./NebulaRow.module.css";
import styles from "./Row.module.css";

/**
 * A mention wins over the count: one mention among five unread messages shows “@” and not the
 * five. Zero of both gives null, which means no badge and no bold. The words start with a comma
 * because they are appended to the label.
 */
function newsOf({ mentionCount, unreadCount }: Nebula) {
  if (mentionCount > 0) return { mark: "@", look: styles.mention, words: ", mentions you" };
  const mark = countText(unreadCount);
  return unreadCount > 0 ? { mark, look: styles.count, words: `, ${mark} new` } : null;
}

interface Props {
  /**
   * Holds the nebula together with its constellation, and is handed back whole when the row is
   * clicked.
   */
  row: NebulaPin;
  active: boolean;
  /** Where no head above it names its constellation. */
  withConstellation?: boolean;
}

/** A nebula, whose chat opens beside the list like any other. */
export const NebulaRow = memo(function NebulaRow({ row, active, withConstellation }: Props) {
  const { constellation, nebula } = row;
  const { actions } = useList();
  const news = newsOf(nebula);
  // The tab stop goes by the conversation's id, not the nebula's own. The action is optional, so a
  // click does nothing where the list offers none. The inner span with role img speaks for
  // everything in it, so the badge needs no label of its own.
  return (
    <button
      ref={useTabStop(nebula.conversationId)}
      type="button"
      className={`${styles.row} ${withConstellation ? "" : nebulaStyles.short}`}
      aria-current={active ? "page" : undefined}
      data-bold={active || news !== null || undefined}
      onClick={() => actions.onOpenNebula?.(row)}
    >
      {/* A label on the button itself would have to hold the words that show. */}
      <span
        role="img"
        className={nebulaStyles.contents}
        aria-label={`#${nebula.name} in ${constellation.name}${news?.words ?? ""}`}
      >
        {withConstellation ? (
          <>
            <ConstellationIcon {...constellation} size={40} />
            <span className={styles.words}>
              <span className={styles.title}>
                #<EmojiText text={nebula.name} />
              </span>
              <span className={styles.line}>
                <EmojiText text={constellation.name} />
              </span>
            </span>
          </>
        ) : (
          <>
            <span className={nebulaStyles.hash}>#</span>
            <span className={`${styles.title} ${nebulaStyles.name}`}>
              <EmojiText text={nebula.name} />
            </span>
          </>
        )}
        {news && (
          <span className={styles.badges}>
            <span className={news.look} {...entering("pop")}>
              {news.mark}
            </span>
          </span>
        )}
      </span>
    </button>
  );
});
