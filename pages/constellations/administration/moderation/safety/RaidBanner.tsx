/*
 * Draws a bar with the reopening time and a way to the night watch settings while joins are
 * paused. The end comes from pausedUntil through usePauseEnd, and without an end nothing is drawn,
 * so the bar goes when the time is up even if no new record arrives.
 */
import { clockTime } from "../../../../chat/basics/times";
import { NoticeBar } from "../../../../desktop/bars/NoticeBar";
import { Button } from "../../../../foundation/controls/Button";
import { useTimeZone } from "../../../../foundation/time/minuteClock";
import { useConstellation } from "../../../basics/here";
import { LockIcon } from "../../../basics/icons";
import { openSettings } from "../../../basics/settings";
import { usePauseEnd } from "../../basics/nightWatch/usePauseEnd";

/** Over a chat, for those who keep order, while nobody may join. */
export function RaidBanner({ constellationId }: { constellationId: string }) {
  useTimeZone();
  const end = usePauseEnd(useConstellation(({ watch }) => watch?.pausedUntil ?? null));
  return (
    end && (
      <NoticeBar
        icon={<LockIcon size={18} />}
        buttons={
          <Button small onClick={() => openSettings(constellationId, "watch")}>
            Night watch
          </Button>
        }
      >
        <b>Joins paused.</b> They reopen at {clockTime(end)}.
      </NoticeBar>
    )
  );
}
