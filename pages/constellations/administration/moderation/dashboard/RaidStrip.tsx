/*
 * Tells of a pause in joining and of people held after a raid, with the buttons to end either.
 * Every request runs through `act`, which closes the list of joiners and loads the dashboard again
 * once the work has succeeded. `send` wraps a single request for it, while kicking brings its own
 * loop from `kickAll`. `busy` covers them all, so both buttons rest while one request is under
 * way.
 */
import { useState } from "react";
import type { ApiResult } from "../../../../../bridge/records/ApiResult";
import type { NightWatchDashboard } from "../../../../../bridge/records/constellations/NightWatch";
import { clockTime } from "../../../../chat/basics/times";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { passFocusUp } from "../../../../foundation/rows/passFocus";
import { HOUR_MS } from "../../../../foundation/time/zones";
import { showToast } from "../../../../foundation/toast";
import { useConstellation, useHere } from "../../../basics/here";
import { LockIcon } from "../../../basics/icons";
import { can } from "../../../basics/rights";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { Joiners } from "./Joiners";
import styles from "./Standing.module.css";
import { waitingLine } from "./texts";
import { kickAll, raiders, watch } from "./watch";

/** An older raid has nothing to do with this pause. */
const RAID_MS = 6 * HOUR_MS;

type Raid = NightWatchDashboard["raid"];

/** While nobody may join, or somebody who has joined in a raid waits for a look. */
export function RaidStrip({ raid: { pausedUntil, raidAt, heldJoiners } }: { raid: Raid }) {
  const { constellationId } = useHere();
  // `Date.now` is handed over uncalled, so React calls it once, on mount. Later renders compare
  // with that same moment, and the words don't change by themselves while being read.
  const [shownAt] = useState(Date.now);
  const [isReviewing, setReviewing] = useState(false);
  const [busy, run] = useBusy();
  const mayKick = useConstellation((detail) => can(detail, "timeoutKick"));
  const mayReopen = useConstellation(
    (detail) => can(detail, "manageConstellation") || can(detail, "ban"),
  );
  // With the strip shown at 12:00, a raid at 07:00 is 5 hours old and counts; one at 05:00 is 7
  // hours old and doesn't. A raid that begins after mounting gives a negative age and counts as
  // well.
  const isRaid = raidAt !== null && shownAt - Date.parse(raidAt) < RAID_MS;
  // During a pause "it" points back to the sentence about the pause just before. With nobody held
  // this is false, which React draws as nothing.
  const waiting = heldJoiners > 0 && waitingLine(heldJoiners, pausedUntil ? "it" : "a raid");

  // `work` tells whether it went through. On false the list stays open, so the moderator can try
  // again from where they were.
  const act = (work: () => Promise<boolean>) =>
    run(async () => {
      if (!(await work())) return;
      setReviewing(false);
      await watch.of(constellationId).load();
    });

  // `write` may come back without an answer; comparing with true counts that as a failure too.
  const send = (ask: (id: string) => Promise<ApiResult<null>>) =>
    act(async () => {
      const answer = await watch.of(constellationId).write(ask(constellationId), showToast);
      return answer?.ok === true;
    });

  function review(): void {
    // Pressing the button while the list is already open fetches the joiners anew instead of
    // closing it.
    if (isReviewing) void raiders.of(constellationId).load();
    setReviewing(true);
  }

  return (
    <>
      <LockIcon size={22} />
      <p role="status">
        {pausedUntil && (
          <>
            <b>Joins paused</b>
            {isRaid && ": possible raid"}
            <br />
            Joins reopen at {clockTime(pausedUntil)}.{" "}
          </>
        )}
        {waiting}
      </p>
      <div className={styles.buttons}>
        {heldJoiners > 0 && mayKick && (
          <Button small look="quiet" disabled={busy} onClick={review}>
            Review joiners
          </Button>
        )}
        {pausedUntil && mayReopen && (
          <Button
            small
            look="quiet"
            disabled={busy}
            onClick={({ currentTarget }) => {
              // The focus leaves before the request starts, as the button is then disabled and
              // goes away altogether once joins are open.
              passFocusUp(currentTarget);
              void send(nightWatchApi.reopenJoins);
            }}
          >
            Reopen
          </Button>
        )}
      </div>
      {isReviewing && (
        <Joiners
          busy={busy}
          onKick={(joiners) => act(() => kickAll(constellationId, joiners))}
          onClear={() => send(nightWatchApi.raidClear)}
        />
      )}
    </>
  );
}
