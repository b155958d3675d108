/*
 * Shows a bar while my broadcast is live, with the number of viewers, a way to the dialog that
 * manages it and a button that stops it. It holds no state of its own.
 */
import { useLiveDialogs } from "../../../calls/basics/liveDialogs";
import { myViewers, stopLive, useMyBroadcast } from "../../../calls/basics/myBroadcast";
import { CallWords } from "../../../calls/beside/CallWords";
import { keepFocus } from "../../../chat/basics/keepFocus";
import { IconButton } from "../../../foundation/controls/IconButton";
import { StopShareIcon } from "../../../foundation/icons/calls";
import { goesWith } from "../../../foundation/rows/passFocus";
import { useSocial } from "../../../people/basics/social";
import styles from "./LiveBar.module.css";

/** My broadcast, where nothing else tells of it. */
export function LiveBar() {
  const isLive = useMyBroadcast(({ status }) => status === "live");
  // Read before the early return, since React needs the same hooks in the same order on every
  // draw, live or not.
  const viewers = useSocial(myViewers);
  if (!isLive) return null;
  return (
    <section className={styles.bar} aria-label="Your broadcast" onMouseDown={keepFocus}>
      <button
        type="button"
        className={styles.broadcast}
        title="Your broadcast"
        data-way
        onClick={() => useLiveDialogs.setState({ managingLive: true })}
      >
        <CallWords title="You're live">{`${viewers} watching`}</CallWords>
      </button>
      <IconButton label="Stop broadcast" {...goesWith(stopLive)}>
        <StopShareIcon size={18} />
      </IconButton>
    </section>
  );
}
