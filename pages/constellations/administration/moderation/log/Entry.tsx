/*
 * Draws one row of the mod log: the face, a sentence put together from the parts `logLine` gives,
 * the reason if there is one, and the time. Undoing is handed up through `onUndo`, with `once`
 * wrapped around the press. The row keeps no copy of the entry, so what it shows changes when the
 * list above it does.
 */
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useOnce } from "../../../../foundation/rows/useOnce";
import { useTimeZone } from "../../../../foundation/time/minuteClock";
import { useHere } from "../../../basics/here";
import { UndoIcon } from "../../basics/nightWatch/icons";
import { ModFace } from "../../basics/nightWatch/ModFace";
import { actorName, logLine, modStamp } from "../../basics/nightWatch/words";
import styles from "./Entry.module.css";

interface Props {
  entry: ModLogEntry;
  /** Something is being undone or saved. */
  busy: boolean;
  /**
   * The promise lets the row know how long its own undoing lasts.
   */
  onUndo: (id: string) => Promise<void>;
}

/** Who did what to whom, and a way back where there is one. */
export function Entry({ entry, busy, onUndo }: Props) {
  // Nothing is read from this call, yet it isn't idle: the stamp below depends on the time zone,
  // and the hook draws the row again when that changes.
  useTimeZone();
  const { me } = useHere();
  // Two kinds of busy meet here. The one from above disables the button in every row, while
  // `isUndoing` marks just the row that was pressed.
  const { once, busy: isUndoing } = useOnce();
  // The id also becomes the id of the words in the page, which the button points to as its
  // description. It must therefore be unique among the rows.
  const { id, actor, createdAt, canUndo } = entry;
  const { verb, target, extra, reason } = logLine(entry);
  return (
    <li tabIndex={-1} className={styles.row}>
      <div className={styles.entry}>
        <ModFace person={actor} />
        <div id={id} className={styles.words}>
          <p>
            <b>
              <EmojiText text={actorName(entry, me.id)} />
            </b>{" "}
            {verb}
            <b>{target}</b>
            <EmojiText text={extra} />
          </p>
          {reason && (
            <p className={styles.reason}>
              <EmojiText text={`Reason: “${reason}”`} />
            </p>
          )}
        </div>
        {canUndo && (
          <Button
            small
            look="quiet"
            aria-describedby={id}
            {...once(() => onUndo(id))}
            disabled={busy}
            aria-busy={isUndoing}
          >
            <UndoIcon size={13} /> Undo
          </Button>
        )}
        <time dateTime={createdAt}>{modStamp(createdAt)}</time>
      </div>
    </li>
  );
}
