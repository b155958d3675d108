import type { NightWatchDashboard } from "../../../../../bridge/records/constellations/NightWatch";
import { LinkButton } from "../../../../foundation/controls/Button";
import { useChanges } from "../../basics/changes";
import { ShieldIcon } from "../../basics/nightWatch/icons";
import { usePauseEnd } from "../../basics/nightWatch/usePauseEnd";
import { RaidStrip } from "./RaidStrip";
import styles from "./Standing.module.css";
import { calmLine } from "./texts";

/** Whether all is calm. Those who have come in a raid wait for a look, also when others may come again. */
export function Standing({ data }: { data: NightWatchDashboard }) {
  const { onOpen } = useChanges();
  const pausedUntil = usePauseEnd(data.raid.pausedUntil);
  const isRaid = pausedUntil !== null || data.raid.heldJoiners > 0;
  return (
    // What is pressed in it may go: then the focus has to be on what stays.
    <div tabIndex={-1} className={styles.standing} data-raid={isRaid}>
      {isRaid ? (
        <RaidStrip raid={{ ...data.raid, pausedUntil }} />
      ) : (
        <>
          <ShieldIcon size={20} />
          <p>
            <b>All calm.</b> {calmLine(data)}
          </p>
          <LinkButton onClick={() => onOpen("safety")}>Safety settings ›</LinkButton>
        </>
      )}
    </div>
  );
}
