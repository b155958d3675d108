/*
 * Lays texts and lights over the player: an error, the title with who picked it, the flying
 * reactions, who is talking, and short news. The watch state tells what people did, and the stage
 * state tells how this viewer's own player fares. While there is an error, the hints to tap or to
 * turn on the sound are left out. Who is talking appears only in full screen.
 */
import type { WatchState } from "../../../../bridge/records/Watch";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { SpeakerOffIcon } from "../../../foundation/icons/calls";
import { watchActionText } from "../texts";
import { useNameOf, useStarter } from "./names";
import styles from "./OverVideo.module.css";
import { SiteMark } from "./SiteMark";
import { askForSound, mayControl, useStage } from "./stageState";
import { TalkingNow } from "./TalkingNow";
import { useNews } from "./useNews";
import { WatchFireflies } from "./WatchFireflies";

/** What somebody has just done, or why a press did nothing. */
function News({ watch }: { watch: WatchState }) {
  const starter = useStarter(watch);
  // Hooks must run on each render, so the name is asked for even when nobody has acted yet, with
  // an empty id.
  const actor = useNameOf(watch.last?.userId ?? "");
  const isRefused = useNews(useStage(({ refusals }) => refusals));
  const hasActed = useNews(watch.seq);
  // When the news is over, the text goes but the status line stays mounted, so that screen readers
  // can notice the next one.
  const action = hasActed ? watchActionText(watch, actor) : null;
  // The refusal of one's own press goes before what somebody did.
  const text = isRefused ? `Only ${starter} can pause and skip this video.` : action;
  return (
    <p role="status" className={styles.news}>
      {text && <EmojiText text={text} />}
    </p>
  );
}

/** What keeps the video from being seen or heard. */
function Obstacle() {
  const isBlocked = useStage(({ info }) => info.status === "blocked");
  // With the volume at 0 no sound is wanted, so a muted player is no obstacle then.
  const isMuted = useStage(({ info, volume }) => info.muted && volume > 0);
  return (
    <>
      {isBlocked && <p className={styles.news}>Tap the video to start it</p>}
      {isMuted && (
        <button type="button" className={styles.sound} onClick={askForSound}>
          <SpeakerOffIcon size={16} />
          Video is muted · Turn on sound
        </button>
      )}
    </>
  );
}

/** All that lies over the video. Presses between its pieces reach the player. */
export function OverVideo({ watch, isFull }: { watch: WatchState; isFull: boolean }) {
  const picker = useNameOf(watch.startedBy, "you", "someone");
  const error = useStage(({ info }) => info.error);
  return (
    <>
      {error !== null && (
        <div role="alert" className={styles.error}>
          <strong>{error}</strong>
          <span>
            {mayControl(watch)
              ? "Pick another video with Change video."
              : "Someone can pick another video."}
          </span>
        </div>
      )}
      <div className={styles.tags}>
        <span className={styles.title}>
          <SiteMark site={watch.site} />
          <span>
            <EmojiText text={watch.title} />
          </span>
        </span>
        <span>
          Picked by <EmojiText text={picker} />
        </span>
      </div>
      <WatchFireflies callId={watch.callId} />
      <div className={styles.messages}>
        {isFull && <TalkingNow />}
        {error === null && <Obstacle />}
        <News watch={watch} />
      </div>
    </>
  );
}
