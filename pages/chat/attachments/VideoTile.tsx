import { useState } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { LinkButton } from "../../foundation/controls/Button";
import { DownloadIcon } from "../../foundation/icons/editing";
import { MediaPlayIcon } from "../../foundation/icons/watching";
import { posterUrl, videoUrl } from "../basics/attachmentAddresses";
import { voiceTime } from "../basics/attachments";
import { boxOf, singleSize } from "./layout";
import { LAZY } from "./pictures";
import { type SavableProps, save } from "./save";
import styles from "./VideoTile.module.css";

/** A narrow tile widens to hold the words of a failure. */
const FAILURE_MIN_W = 200;
const PLAYER = { controls: true, autoPlay: true, playsInline: true, preload: "metadata" } as const;

/** The player takes the place of the button that was pressed, and so its focus too. */
const takeFocus = (player: HTMLVideoElement | null) => player?.focus({ preventScroll: true });

/** Only a still until it is pressed: a chat full of videos holds no players. */
export function VideoTile(props: SavableProps) {
  const { conversationId, attachment } = props;
  const { id, name, video } = attachment;
  const [shows, setShows] = useState<"poster" | "player" | "failure">("poster");
  const poster = posterUrl(conversationId, id);
  const length = voiceTime(video?.durationMs ?? 0);
  const size = singleSize(attachment);
  if (shows === "failure") size.width = Math.max(FAILURE_MIN_W, size.width);

  return (
    <div className={styles.tile} style={boxOf(size)}>
      {shows === "poster" && (
        <button
          type="button"
          className={styles.poster}
          aria-label={`Play video ${name} (${length})`}
          onClick={() => setShows("player")}
        >
          <img {...LAZY} src={poster} alt="" />
          <span className={styles.play}>
            <MediaPlayIcon size={22} />
          </span>
          <span className={styles.length} data-length={length} />
        </button>
      )}
      {shows === "player" && (
        <video
          {...PLAYER}
          ref={takeFocus}
          src={videoUrl(conversationId, id)}
          poster={poster}
          aria-label={name}
          onError={() => setShows("failure")}
        />
      )}
      {shows === "failure" && <Unplayable {...props} />}
    </div>
  );
}

function Unplayable(props: SavableProps) {
  const [saving, run] = useBusy();
  const download = () => run(async () => void (await save(props)));
  return (
    <div className={styles.unplayable}>
      <p>This video can't play here.</p>
      <LinkButton disabled={saving} onClick={download}>
        <DownloadIcon size={16} />
        Download it
      </LinkButton>
    </div>
  );
}
