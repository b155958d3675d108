import type { MouseEvent } from "react";
import { nimbro } from "../../foundation/bridge";
import { HangIcon } from "../../foundation/icons/calls";
import { CloseIcon } from "../../foundation/icons/editing";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import {
  changeSocial,
  HANG_MINUTES,
  minutesToHang,
  refreshSocial,
  useSocial,
} from "../basics/social";
import styles from "./SocialActions.module.css";

async function stop(): Promise<void> {
  const answer = await changeSocial("hang", {
    show: (state) => ({ ...state, myHang: null }),
    send: () => nimbro.social.stopHang(),
  });
  if (answer) refreshSocial();
}

/** Starts my time for friends, then counts it down. One button does both, and so keeps the focus. */
export function HangControl({ onStart }: { onStart: () => void }) {
  const until = useSocial(({ myHang }) => myHang?.until);
  const minutes = useMinuteClock(({ now }) => (until ? minutesToHang(until, now) : null));
  const isFree = minutes !== null;
  const button = isFree
    ? {
        className: styles.stop,
        "aria-label": "Stop being free to hang",
        title: "Stop",
        onClick: stop,
      }
    : {
        className: styles.action,
        title: `Tell friends you're free for a call for the next ${HANG_MINUTES} minutes`,
        // The second half of a double click on the stop is no wish to start again.
        onClick: ({ detail }: MouseEvent) => detail < 2 && onStart(),
      };
  return (
    <div
      className={isFree ? styles.free : styles.hang}
      title={isFree ? `You're free to hang for ${minutes} more minutes` : undefined}
    >
      {isFree && (
        <span>
          <i />
          Free · {minutes} min
        </span>
      )}
      <button type="button" {...button}>
        {isFree ? <CloseIcon size={16} /> : <HangIcon />}
        {!isFree && "Free to hang"}
      </button>
    </div>
  );
}
