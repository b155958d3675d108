import type { OverlayCommand, OverlayVoice } from "../../../../bridge/records/Overlay";
import { nimbro } from "../../../foundation/bridge";
import { HangUpIcon, MicIcon, MicOffIcon, ScreenShareIcon } from "../../../foundation/icons/calls";
import styles from "./CallButtons.module.css";

interface Props {
  voice: OverlayVoice;
  game: string | null;
}

/** Whatever they do shows with the next word about the call. */
export function CallButtons({ voice: { micOn, connected, sharing }, game }: Props) {
  const tell = (cmd: OverlayCommand["cmd"]) => () => nimbro.overlay.command({ cmd });
  const mute = micOn ? "Mute" : "Unmute";
  return (
    <div className={styles.buttons}>
      <button
        type="button"
        aria-label={mute}
        title={mute}
        aria-pressed={!micOn}
        disabled={!connected}
        onClick={tell("mute")}
      >
        {micOn ? <MicIcon size={22} /> : <MicOffIcon size={22} />}
      </button>
      <button
        type="button"
        aria-label="Share this game"
        title={game ? `Share ${game}` : "Start a game to share it"}
        disabled={!connected || !game || sharing}
        onClick={tell("share-game")}
      >
        <ScreenShareIcon size={22} />
      </button>
      <button
        type="button"
        className={styles.leave}
        aria-label="Leave call"
        title="Leave call"
        onClick={tell("leave")}
      >
        <HangUpIcon />
      </button>
    </div>
  );
}
