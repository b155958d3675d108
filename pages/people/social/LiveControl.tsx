import { myViewers, useMyBroadcast } from "../../calls/basics/myBroadcast";
import { GoLiveIcon } from "../../foundation/icons/calls";
import { useFocusBack } from "../../foundation/useFocusBack";
import { useSocial } from "../basics/social";
import styles from "./SocialActions.module.css";

interface Props {
  onStart: () => void;
  onManage: () => void;
}

/** Begins my broadcast, then leads to it. */
export function LiveControl({ onStart, onManage }: Props) {
  const status = useMyBroadcast((mine) => mine.status);
  const viewers = useSocial(myViewers);
  const isStarting = status === "starting";
  const button = useFocusBack(isStarting);

  if (status === "live") {
    return (
      <button
        ref={button}
        type="button"
        className={styles.live}
        title="Your broadcast"
        onClick={onManage}
      >
        <i />
        <span>Live · {viewers} watching</span>
      </button>
    );
  }
  return (
    <button
      ref={button}
      type="button"
      className={styles.action}
      title="Share your screen for any friend to drop in and watch"
      disabled={isStarting}
      aria-busy={isStarting}
      onClick={onStart}
    >
      <GoLiveIcon size={16} />
      {isStarting ? "Going live…" : "Go live"}
    </button>
  );
}
