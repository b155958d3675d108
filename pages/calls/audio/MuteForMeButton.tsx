import type { User } from "../../../bridge/records/User";
import { setMutedForMe } from "../basics/callAudio";
import styles from "./MuteForMeButton.module.css";

interface Props {
  person: User;
  muted: boolean;
}

export function MuteForMeButton({ person: { id, displayName }, muted }: Props) {
  return (
    <button
      type="button"
      className={styles.button}
      aria-pressed={muted}
      title={`${muted ? "Unmute" : "Mute"} ${displayName} for you`}
      onClick={() => setMutedForMe(id, !muted)}
    >
      {muted ? "Muted" : "Mute"}
    </button>
  );
}
