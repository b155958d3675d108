import { useState } from "react";
import type { MusicTrack } from "../../../../bridge/records/tabletop/TableState";
import { voiceTime } from "../../../chat/basics/attachments";
import { IconButton } from "../../../foundation/controls/IconButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { deleteTrack, playMusic } from "../../basics/actions/music";
import { useCf, useCfStore } from "../../basics/cf";
import { DeleteQuestion } from "../DeleteQuestion";
import styles from "./MusicPanel.module.css";

/** All that the game master has uploaded. */
export function Tracks() {
  const tracks = useCf(({ t }) => t.tracks);
  if (tracks.length === 0) return null;
  return (
    <ul aria-label="Tracks" tabIndex={-1} className={styles.tracks}>
      {tracks.map((track) => (
        <TrackRow key={track.id} track={track} />
      ))}
    </ul>
  );
}

function TrackRow({ track: { id, title, durationSec } }: { track: MusicTrack }) {
  const cf = useCfStore();
  const isCurrent = useCf(({ t }) => t.music?.trackId === id);
  const isPlaying = useCf(({ t }) => t.music?.playing === true) && isCurrent;
  const [asks, setAsks] = useState(false);
  // The current one goes on from where it is.
  const from = isCurrent ? {} : { position: 0 };
  return (
    <li className={styles.track} data-current={isCurrent}>
      <button
        type="button"
        className={styles.play}
        aria-label={`Play ${title}`}
        title={title}
        onClick={() => void playMusic(cf, { op: "play", trackId: id, ...from })}
      >
        <span className={styles.mark}>{isPlaying ? "❚❚" : "▶"}</span>
        <span className={styles.title}>
          <EmojiText text={title} />
        </span>
        {durationSec > 0 && <time>{voiceTime(durationSec * 1000)}</time>}
      </button>
      <IconButton label={`Delete ${title}`} onClick={() => setAsks(true)}>
        ×
      </IconButton>
      {asks && (
        <DeleteQuestion
          title={`Delete "${title}"?`}
          message="It goes for the whole table, and can't be brought back."
          onDelete={() => deleteTrack(cf, id)}
          onClose={() => setAsks(false)}
        />
      )}
    </li>
  );
}
