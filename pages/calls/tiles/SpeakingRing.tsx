import { useCalls } from "../basics/store";
import styles from "./SpeakingRing.module.css";
import { isMuted, isSpeaking } from "./tileState";

/** Around whoever speaks. It beats while the others can hear it. */
export function SpeakingRing({ id }: { id: string }) {
  const speaking = useCalls((calls) => isSpeaking(calls, id));
  const muted = useCalls((calls) => isMuted(calls, id));
  return speaking && <span className={styles.ring} data-talking={!muted} />;
}
