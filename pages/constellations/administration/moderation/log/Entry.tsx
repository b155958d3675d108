import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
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
  onUndo: (id: string) => Promise<void>;
}

/** Who did what to whom, and a way back where there is one. */
export function Entry({ entry, busy, onUndo }: Props) {
  useTimeZone();
  const { me } = useHere();
  const [undoing, run] = useBusy();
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
            disabled={busy}
            aria-busy={undoing}
            onClick={({ currentTarget }) => {
              passFocusUp(currentTarget);
              void run(() => onUndo(id));
            }}
          >
            <UndoIcon size={13} /> Undo
          </Button>
        )}
        <time dateTime={createdAt}>{modStamp(createdAt)}</time>
      </div>
    </li>
  );
}
