import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { playMusic } from "../../basics/actions/music";
import { useCf, useCfStore } from "../../basics/cf";
import { CfIcon } from "../../basics/icons";
import { trackOf } from "../../basics/sound/musicPlayer";
import styles from "./MusicChip.module.css";

/** What plays, over the map. */
export function MusicChip() {
  const cf = useCfStore();
  const title = useCf(({ t }) => trackOf(t.music, t.tracks)?.title);
  const isPlaying = useCf(({ t }) => t.music?.playing === true);
  const isGm = useCf((table) => table.isGm);
  if (title === undefined) return null;
  return (
    <div className={styles.chip} data-steers={isGm}>
      <CfIcon name="music" size={16} />
      <span className={styles.title} title={title}>
        <EmojiText text={title} />
      </span>
      {!isPlaying && <span className={styles.paused}> · paused</span>}
      {isGm && (
        <button
          type="button"
          className={styles.toggle}
          aria-label={isPlaying ? "Pause music" : "Play music"}
          title={isPlaying ? "Pause music" : "Play music"}
          onClick={({ detail }) =>
            detail < 2 && void playMusic(cf, { op: isPlaying ? "pause" : "play" })
          }
        >
          {isPlaying ? "❚❚" : "▶"}
        </button>
      )}
    </div>
  );
}
