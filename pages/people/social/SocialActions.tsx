import { useState } from "react";
import { GoLiveIcon } from "../../foundation/icons/calls";
import { useFocusBack } from "../../foundation/useFocusBack";
import { useLoaded } from "../../foundation/useLoaded";
import { HangControl } from "./HangControl";
import styles from "./SocialActions.module.css";

const loadHangDialog = () => import("./HangDialog");

interface Props {
  /** While my own broadcast runs. */
  live?: { viewers: number };
  /** While it starts. */
  goingLive?: boolean;
  onGoLive?: () => void;
  onManageLive?: () => void;
}

/** What I can tell my friends just now. */
export function SocialActions({ live, goingLive = false, onGoLive, onManageLive }: Props) {
  const [telling, setTelling] = useState(false);
  const { HangDialog } = useLoaded(loadHangDialog, telling);
  const liveButton = useFocusBack(goingLive);
  return (
    <div className={styles.actions}>
      <HangControl onStart={() => setTelling(true)} />
      {live && onManageLive ? (
        <button
          ref={liveButton}
          type="button"
          className={styles.live}
          title="Your broadcast"
          onClick={onManageLive}
        >
          <i />
          <span>Live · {live.viewers} watching</span>
        </button>
      ) : (
        onGoLive && (
          <button
            ref={liveButton}
            type="button"
            className={styles.action}
            title="Share your screen for any friend to drop in and watch"
            disabled={goingLive}
            aria-busy={goingLive}
            onClick={onGoLive}
          >
            <GoLiveIcon size={16} />
            {goingLive ? "Going live…" : "Go live"}
          </button>
        )
      )}
      {telling && HangDialog && <HangDialog onClose={() => setTelling(false)} />}
    </div>
  );
}
