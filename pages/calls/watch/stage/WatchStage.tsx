import { useEffect, useRef } from "react";
import type { WatchState } from "../../../../bridge/records/Watch";
import { useFading } from "../../../foundation/useFading";
import { useFullScreen } from "../../../foundation/useFullScreen";
import { useWatching } from "../watching";
import { ControlBar } from "./ControlBar";
import { Notes } from "./Notes";
import { OverVideo } from "./OverVideo";
import { SharedVideo } from "./SharedVideo";
import { useStageKeys } from "./useStageKeys";
import styles from "./WatchStage.module.css";

interface Props {
  /** Something else of the call is large: it plays on out of sight. */
  parked: boolean;
}

/**
 * The video that the call watches, with its controls. It shows nothing while nobody watches, and takes
 * the room that its parent gives.
 */
export function WatchStage({ parked }: Props) {
  const watch = useWatching(({ watch }) => watch);
  const playerUrl = useWatching(({ playerUrl }) => playerUrl);
  return watch && playerUrl ? (
    <Stage key={watch.callId} watch={watch} playerUrl={playerUrl} parked={parked} />
  ) : null;
}

interface StageProps extends Props {
  watch: WatchState;
  playerUrl: string;
}

/** The player would load anew if it moved in the page. So all places of the stage are made by style. */
function Stage({ watch, playerUrl, parked }: StageProps) {
  const stage = useRef<HTMLElement>(null);
  const { isOn: isFull, enter, leave } = useFullScreen(stage);
  const isIdle = useFading(stage, { enabled: isFull, news: String(isFull) });
  useStageKeys(stage, isFull);

  useEffect(() => {
    if (parked && isFull) leave();
  }, [parked, isFull, leave]);

  return (
    <section
      ref={stage}
      tabIndex={-1}
      aria-label="Shared video"
      className={styles.stage}
      data-parked={parked}
      data-full={isFull}
      data-idle={isIdle}
      data-live={watch.live}
      inert={parked}
    >
      <div className={styles.screen}>
        <SharedVideo watch={watch} url={playerUrl} />
        {!parked && <OverVideo watch={watch} isFull={isFull} />}
      </div>
      {!parked && (
        <div className={styles.controls}>
          <ControlBar watch={watch} isFull={isFull} onFullScreen={isFull ? leave : enter} />
          <Notes watch={watch} isFull={isFull} />
        </div>
      )}
    </section>
  );
}
