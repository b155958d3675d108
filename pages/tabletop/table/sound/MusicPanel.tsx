import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Checkbox } from "../../../foundation/controls/Checkbox";
import { Slider } from "../../../foundation/controls/Slider";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { passFocusUp } from "../../../foundation/rows/passFocus";
import { playMusic, uploadTrack } from "../../basics/actions/music";
import { useCf, useCfStore } from "../../basics/cf";
import { trackOf } from "../../basics/sound/musicPlayer";
import { useMyAudio } from "../../basics/sound/myAudio";
import { PanelHead } from "../PanelHead";
import styles from "./MusicPanel.module.css";
import { Tracks } from "./Tracks";

/** The music of the table, and how loud I hear it. */
export function MusicPanel() {
  const isGm = useCf((table) => table.isGm);
  return (
    <div className={styles.panel}>
      <PanelHead title="Music and ambience">{isGm && <UploadButton />}</PanelHead>
      <NowPlaying />
      <MyVolume />
      {isGm && <TableVolume />}
      {isGm && <Tracks />}
      {isGm && (
        <p className={styles.hint}>
          MP3, Ogg, M4A or WAV, up to 20 MB each. Only upload music you have the rights to share.
        </p>
      )}
    </div>
  );
}

function UploadButton() {
  const cf = useCfStore();
  const [busy, run] = useBusy();
  return (
    <Button
      look="quiet"
      small
      disabled={busy}
      aria-busy={busy}
      onClick={() => void run(() => uploadTrack(cf))}
    >
      {busy ? "Uploading…" : "Upload music"}
    </Button>
  );
}

function NowPlaying() {
  const title = useCf(({ t }) => trackOf(t.music, t.tracks)?.title);
  const isPlaying = useCf(({ t }) => t.music?.playing === true);
  const steers = useCf(({ t, isGm }) => isGm && t.music !== null);
  const words = title && (isPlaying ? title : `${title} (paused)`);
  return (
    <div tabIndex={-1} className={styles.now} data-playing={title !== undefined && isPlaying}>
      <span aria-hidden="true" className={styles.sign}>
        ♫
      </span>
      <p title={title}>
        <EmojiText text={words ?? "Nothing playing"} />
      </p>
      {steers && <Steering isPlaying={isPlaying} />}
    </div>
  );
}

function Steering({ isPlaying }: { isPlaying: boolean }) {
  const cf = useCfStore();
  return (
    <div className={styles.steering}>
      <Button
        look={isPlaying ? "quiet" : "glow"}
        small
        onClick={({ detail }) =>
          detail < 2 && void playMusic(cf, { op: isPlaying ? "pause" : "play" })
        }
      >
        {isPlaying ? "Pause" : "Play"}
      </Button>
      <Button
        look="quiet"
        small
        onClick={({ currentTarget }) => {
          passFocusUp(currentTarget);
          void playMusic(cf, { op: "stop" });
        }}
      >
        Stop
      </Button>
    </div>
  );
}

const VOLUME = { min: 0, max: 1, step: 0.05 };

function MyVolume() {
  const [mine, setMine] = useMyAudio();
  return (
    <section>
      <h3>Your volume</h3>
      <Slider
        {...VOLUME}
        live
        aria-label="Your music volume"
        value={mine.volume}
        onChange={(volume) => setMine({ ...mine, volume })}
      />
      <Checkbox checked={mine.muted} onChange={(muted) => setMine({ ...mine, muted })}>
        Mute the music for me
      </Checkbox>
    </section>
  );
}

function TableVolume() {
  const cf = useCfStore();
  const music = useCf(({ t }) => t.music);
  if (!music) return null;
  return (
    <section>
      <h3>Table volume</h3>
      <Slider
        {...VOLUME}
        aria-label="Table music volume"
        value={music.volume}
        onChange={(volume) => void playMusic(cf, { op: "seek", volume })}
      />
      <Checkbox checked={music.loop} onChange={(loop) => void playMusic(cf, { op: "seek", loop })}>
        Loop the track
      </Checkbox>
    </section>
  );
}
