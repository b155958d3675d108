/*
 * Turns a `Watched` state into what is seen and heard. `Shown` picks the picture or a message by
 * phase, a `Sound` plays each audio track, and the controls appear only while there is something
 * to watch. Volume and mute are kept in `Stage`, above the phases, so they outlast a lost picture
 * or a new try. The whole stage goes full screen, not just the video, so messages and controls
 * stay visible there.
 */
import { useRef, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { Dots } from "../../foundation/controls/Dots";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { EmptyScene } from "../../foundation/scenes/EmptyScene";
import { useFading } from "../../foundation/useFading";
import { useFullScreen } from "../../foundation/useFullScreen";
import { useCalls } from "../basics/store";
import { TrackVideo } from "../tiles/TrackVideo";
import { Sound } from "./Sound";
import styles from "./Stage.module.css";
import { StageControls } from "./StageControls";
import { isOver, type Watched } from "./useFriendScreen";

const Coming = ({ text }: { text: string }) => (
  <p role="status" className={styles.coming}>
    <Dots />
    {text}
  </p>
);

/**
 * Shared by the "waiting" phase and the video's poster, so both read the same.
 */
const WAITING = <Coming text="Waiting for the screen…" />;

function Shown({ watched, onRetry, onClose }: Props) {
  switch (watched.phase) {
    case "joining":
      return <Coming text="Joining…" />;
    case "waiting":
      return WAITING;
    // `phaseOf` gives "watching" only with a picture, but the type still allows null, hence the
    // check.
    case "watching":
      return (
        watched.picture && (
          <TrackVideo track={watched.picture} fit="contain" glow poster={WAITING} />
        )
      );
    case "problem":
      return (
        <div className={styles.problem}>
          <p role="alert">
            <EmojiText text={watched.problem} />
          </p>
          <Button look="quiet" onClick={onRetry}>
            Try again
          </Button>
        </div>
      );
    case "ended":
      return (
        <EmptyScene
          kind="caughtUp"
          night
          title="The broadcast ended"
          actions={<Button onClick={onClose}>Back to chats</Button>}
        />
      );
  }
}

interface Props {
  watched: Watched;
  onRetry: () => void;
  onClose: () => void;
}

/** The picture in the dark, with its sound, or a word on why there is none. */
export function Stage({ watched, onRetry, onClose }: Props) {
  const [volume, setVolume] = useState(80);
  // Kept apart from the volume, so that unmuting brings the old value back: 30, muted to 0, then
  // 30 again.
  const [muted, setMuted] = useState(false);
  const stage = useRef<HTMLDivElement>(null);
  const fullScreen = useFullScreen(stage);
  const faded = useFading(stage, { enabled: fullScreen.isOn });
  // A call in any phase counts here. It raises the stage only once the broadcast is over or has
  // failed.
  const inCall = useCalls(({ current }) => current !== null);
  // Only "waiting" and "watching" carry sounds. In the other phases the list is empty, so each
  // `Sound` unmounts and its player is removed.
  const sounds = "sounds" in watched ? watched.sounds : [];

  return (
    <div
      ref={stage}
      tabIndex={-1}
      className={styles.stage}
      data-full={fullScreen.isOn}
      data-faded={faded}
      data-raised={inCall && isOver(watched)}
    >
      <Shown watched={watched} onRetry={onRetry} onClose={onClose} />
      {sounds.map((track) => (
        <Sound key={track.sid} track={track} volume={muted ? 0 : volume} />
      ))}
      {watched.phase === "watching" && (
        <StageControls
          muted={muted}
          volume={volume}
          isFull={fullScreen.isOn}
          onMute={() => setMuted(!muted)}
          onVolume={(next) => {
            // Moving the slider also unmutes. Otherwise the new value would be stored, while the
            // slider stayed at 0 and nothing was heard.
            setVolume(next);
            setMuted(false);
          }}
          onFull={fullScreen.isOn ? fullScreen.leave : fullScreen.enter}
        />
      )}
    </div>
  );
}
