/*
 * Offers a pause of joins by hand, or an early end to it. Which of the two is drawn follows from
 * pausedUntil in the constellation record, not from the click: DoorButton sends the request and
 * loads the record again, and that turns the sentence around. The chosen minutes are kept here and
 * go out with a pause.
 */
import { useState } from "react";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import { clockTime } from "../../../../chat/basics/times";
import { answerOf } from "../../../../foundation/answers/session";
import { Button } from "../../../../foundation/controls/Button";
import { Select } from "../../../../foundation/controls/Select";
import { useOnce } from "../../../../foundation/rows/useOnce";
import { useTimeZone } from "../../../../foundation/time/minuteClock";
import { showToast } from "../../../../foundation/toast";
import { loadConstellation } from "../../../basics/details";
import { useConstellation, useHere } from "../../../basics/here";
import { can } from "../../../basics/rights";
import { RAID_PAUSE_CHOICES } from "../../basics/nightWatch/choices";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { usePauseEnd } from "../../basics/nightWatch/usePauseEnd";
import styles from "./sentences.module.css";

/** Lets nobody in for a while, and people in again. */
export function PauseNow() {
  useTimeZone();
  // Asked here rather than taken from the page's canChange, so someone who may ban but not edit
  // the settings still gets the buttons.
  const mayPause = useConstellation(
    (detail) => can(detail, "manageConstellation") || can(detail, "ban"),
  );
  // A constellation without a watch record counts as one that isn't paused, as both give null.
  const end = usePauseEnd(useConstellation(({ watch }) => watch?.pausedUntil ?? null));
  // Pressing Pause without touching the select sends 30.
  const [minutes, setMinutes] = useState(30);
  if (!mayPause) return null;
  return (
    <div tabIndex={-1} className={styles.sentences}>
      {end ? (
        <p key="paused">
          Joins are paused until {clockTime(end)}.
          <DoorButton label="Reopen now" send={nightWatchApi.reopenJoins} />
        </p>
      ) : (
        <p key="open">
          Pause joins myself for
          <Select
            aria-label="Pause for"
            options={RAID_PAUSE_CHOICES}
            value={minutes}
            onChange={setMinutes}
          />
          <DoorButton label="Pause" send={(id) => nightWatchApi.pauseJoins(id, minutes)} />
        </p>
      )}
    </div>
  );
}

interface Props {
  label: string;
  send: (constellationId: string) => Promise<ApiResult<unknown>>;
}

/** It rests until it is known what has come of it, and then gives way to its opposite. */
function DoorButton({ label, send }: Props) {
  const { constellationId } = useHere();
  const { once, busy } = useOnce();
  async function act(): Promise<void> {
    const answer = await answerOf(send(constellationId), showToast);
    // The load is awaited inside act, so the button's work lasts until the new record is in. After
    // a refusal nothing is loaded and the sentence stays as it was.
    if (answer?.ok) await loadConstellation(constellationId);
  }
  return (
    <Button small look="quiet" {...once(act)} aria-busy={busy}>
      {label}
    </Button>
  );
}
