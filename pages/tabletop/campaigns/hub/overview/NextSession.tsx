import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import { useMinuteClock, useTimeZone } from "../../../../foundation/time/minuteClock";
import { useCf } from "../../../basics/cf";
import { Section } from "../../../characters/Section";
import { dayTime, inDays } from "../../times";
import { useHub } from "../hubCopy";
import { Answers } from "./Answers";
import { nextSession, type PlannedSession } from "./evenings";
import styles from "./NextSession.module.css";
import { PlanSession } from "./PlanSession";
import { WhoComes } from "./WhoComes";

const UNPLANNED = {
  gm: "Pick a day and time; everyone can say if they can make it.",
  player: "The game master hasn’t planned the next session yet.",
};

interface Props {
  /** When the hub was opened. */
  openedAt: number;
}

/** When everybody meets again, and who comes. */
export function NextSession({ openedAt }: Props) {
  const isGm = useCf((table) => table.isGm);
  const session = useHub(({ sessions }) => nextSession(sessions, openedAt));
  return (
    <div className={styles.next}>
      <Section
        title="Next session"
        aside={session && <Countdown session={session} openedAt={openedAt} />}
      >
        {session ? <Evening session={session} /> : <p>{UNPLANNED[isGm ? "gm" : "player"]}</p>}
        {isGm && <PlanSession label={session ? "Plan another session" : "Plan the next session"} />}
      </Section>
    </div>
  );
}

interface CountdownProps extends Props {
  session: PlannedSession;
}

/** The clock ticks by the minute: its last beat may lie before the hub was opened. */
function Countdown({ session: { startsAt }, openedAt }: CountdownProps) {
  const left = useMinuteClock(({ now }) => inDays(startsAt, Math.max(now, openedAt)));
  return <span className={styles.left}>{left}</span>;
}

function Evening({ session }: { session: PlannedSession }) {
  useTimeZone();
  const { day, time } = dayTime(session.startsAt);
  return (
    <>
      <div>
        <p className={styles.day}>{day}</p>
        <p className={styles.time}>
          <EmojiText text={`${time} · ${session.title || `Session ${session.number}`}`} />
        </p>
      </div>
      <Answers session={session} />
      <WhoComes rsvps={session.rsvps} />
      <p className={styles.note}>Nimbro reminds everyone the day before and 30 minutes ahead.</p>
    </>
  );
}
