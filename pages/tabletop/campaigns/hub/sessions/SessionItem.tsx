import { memo, useId, useState } from "react";
import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { Tag } from "../../../../foundation/controls/Badge";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { ChevronIcon } from "../../../../foundation/icons/editing";
import { reveal } from "../../../../foundation/reveal";
import { useTimeZone } from "../../../../foundation/time/minuteClock";
import { useCf } from "../../../basics/cf";
import { dayTime } from "../../times";
import { RecapBody } from "../recap/RecapBody";
import { SessionEdit } from "./SessionEdit";
import styles from "./SessionItem.module.css";

function whenOf({ startsAt }: GameSession): string {
  if (!startsAt) return "No date";
  const { day, time } = dayTime(startsAt);
  return `${day} ${time}`;
}

interface Props {
  session: GameSession;
  /** By somebody else: it stays for whoever still writes its recap. */
  isDeleted: boolean;
  isOpen: boolean;
  onOpen: (id: string | null) => void;
}

/** One evening. What is written in it waits there while another one is open. */
export const SessionItem = memo(function SessionItem(props: Props) {
  const { session, isDeleted, isOpen, onOpen } = props;
  useTimeZone();
  const isGm = useCf((table) => table.isGm);
  const panelId = useId();
  const [isEditing, setEditing] = useState(false);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen && !wasOpen) setWasOpen(true);
  if (isDeleted && !isEditing) return null;
  return (
    <li className={styles.session} data-deleted={isDeleted}>
      <button
        // What closes above it may take it out of sight.
        ref={isOpen ? reveal : undefined}
        type="button"
        aria-expanded={isOpen}
        aria-controls={panelId}
        className={styles.head}
        onClick={({ detail }) => detail < 2 && onOpen(isOpen ? null : session.id)}
      >
        <span className={styles.name}>
          <strong>{session.before ? "Before Campfire" : `Session ${session.number}`}</strong>
          {session.title && (
            <>
              {" · "}
              <EmojiText text={session.title} />
            </>
          )}
        </span>
        {isDeleted && <Tag tone="danger">Deleted</Tag>}
        <span className={styles.waiting}>
          <Tag>Not saved</Tag>
        </span>
        <span className={styles.when}>{whenOf(session)}</span>
        <ChevronIcon direction="down" size={14} strokeWidth={2.6} />
      </button>
      <div id={panelId} hidden={!isOpen} className={styles.panel}>
        {wasOpen && (
          <>
            {isGm && !session.before && !isDeleted && (
              <SessionEdit session={session} onDeleted={() => setEditing(false)} />
            )}
            <RecapBody session={session} isEditing={isEditing} onEdit={setEditing} />
          </>
        )}
      </div>
    </li>
  );
});
