import { useEffect, useState } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { IconButton } from "../../../foundation/controls/IconButton";
import { CloseIcon } from "../../../foundation/icons/editing";
import { stay, turnOnSound } from "../../basics/actions";
import { clearProblem, useCalls } from "../../basics/store";
import styles from "./Notices.module.css";
import { soloCountdown, soloEnd } from "./solo";

/** Counts the last minute down. */
function SoloNotice({ endsAt }: { endsAt: string }) {
  // `Date.now` is passed uncalled, so React runs it for the first drawing only.
  const [now, setNow] = useState(Date.now);
  const [busy, run] = useBusy();
  useEffect(() => {
    const timer = setInterval(() => setNow(Date.now()), 1000);
    return () => clearInterval(timer);
  }, []);
  // Null while more than a minute is left, so the clock already ticks unseen. With 41.2 seconds
  // left it rounds up to 42.
  const left = soloCountdown(endsAt, now);
  if (!left) return null;
  return (
    <div className={styles.solo}>
      <p role="status">
        You're the only one here. The call ends in <strong role="timer">{left}</strong>.
      </p>
      <Button look="quiet" small disabled={busy} aria-busy={busy} onClick={() => run(stay)}>
        Stay
      </Button>
    </div>
  );
}

/** What the call has to tell, below its title. */
export function Notices() {
  // Also the notice's key: a new end mounts it afresh, with a fresh clock.
  const endsAt = useCalls(soloEnd);
  const blocked = useCalls(({ soundBlocked }) => soundBlocked);
  const problem = useCalls(({ current }) => current?.problem);
  return (
    <div className={styles.notices}>
      {endsAt && <SoloNotice key={endsAt} endsAt={endsAt} />}
      {blocked && (
        <button type="button" className={styles.blocked} onClick={turnOnSound}>
          Your browser paused the call's sound. Tap here to hear them.
        </button>
      )}
      {problem && (
        <div role="alert" className={styles.problem}>
          <p>{problem}</p>
          <IconButton label="Dismiss" onClick={clearProblem}>
            <CloseIcon size={16} />
          </IconButton>
        </div>
      )}
    </div>
  );
}
