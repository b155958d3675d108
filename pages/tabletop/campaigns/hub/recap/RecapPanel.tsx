import { useState } from "react";
import type { GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { LinkButton } from "../../../../foundation/controls/Button";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useTimeZone } from "../../../../foundation/time/minuteClock";
import hints from "../../../basics/hint.module.css";
import { Section } from "../../../characters/Section";
import { dayTime } from "../../times";
import { useHub } from "../hubCopy";
import { RecapBody } from "./RecapBody";
import styles from "./RecapPanel.module.css";

interface Props {
  /** The last that was played, or the story from before. */
  last: GameSession | null;
  /** Those before it, the newest first. */
  earlier: readonly GameSession[];
  onAll: () => void;
}

const dayOf = ({ startsAt }: GameSession) => (startsAt ? dayTime(startsAt).day : "");

function titleOf(session: GameSession | null): string {
  if (!session) return "Recaps";
  return session.before ? "The story so far" : `Last time · Session ${session.number}`;
}

/** What happened last time, and where to read on. */
export function RecapPanel({ last, earlier, onAll }: Props) {
  useTimeZone();
  /** Stays in sight, whichever session is the last one meanwhile. */
  const [edited, setEdited] = useState<GameSession | null>(null);
  const newest = useHub(({ sessions }) => sessions.find(({ id }) => id === edited?.id));
  const session = newest ?? edited ?? last;
  return (
    <Section title={titleOf(session)} aside={session?.startsAt && <span>{dayOf(session)}</span>}>
      {session ? (
        <RecapBody
          key={session.id}
          session={session}
          isEditing={edited !== null}
          onEdit={(isEditing) => setEdited(isEditing ? session : null)}
        />
      ) : (
        <p className={hints.hint}>After a session, a recap shows here.</p>
      )}
      {earlier.length > 0 && (
        <div className={styles.earlier}>
          <h4>Earlier</h4>
          <ul>
            {earlier.map((each) => (
              <li key={each.id}>
                <strong>{each.number}</strong>
                <span>
                  <EmojiText text={each.title || `Session ${each.number}`} />
                </span>
                <time dateTime={each.startsAt ?? undefined}>{dayOf(each)}</time>
              </li>
            ))}
          </ul>
          <LinkButton onClick={onAll}>All sessions</LinkButton>
        </div>
      )}
    </Section>
  );
}
