import styles from "./EventTag.module.css";
import { eventPhase } from "./phase";
import { usePlans } from "./usePlans";

/** In the row of a voice nebula in which a planned event goes on. */
export function EventTag({ nebulaId }: { nebulaId: string }) {
  const isLive = usePlans((events, now) =>
    events.some((event) => event.voiceNebulaId === nebulaId && eventPhase(event, now) === "live"),
  );
  return isLive && <span className={styles.tag}>EVENT</span>;
}
