import { useEffect, useEffectEvent, useLayoutEffect, useRef, useState } from "react";
import type { WatchState } from "../../../../bridge/records/Watch";
import type { WatchSite } from "../../../../bridge/watchSites";
import { MediaPlayIcon } from "../../../foundation/icons/watching";
import { isWeb } from "../../../foundation/platform";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { connectFrame, connectView, type EmbeddedView } from "./connections";
import { steer, type WatchInfo } from "./steering";
import styles from "./WatchPlayer.module.css";

interface Props {
  /** The server's page that plays the videos. */
  url: string;
  watch: WatchState;
  /** From 0 to 100. */
  volume: number;
  /** Counts how often its person has asked for the sound. */
  unmutes: number;
  mayControl: boolean;
  onInfo: (info: WatchInfo) => void;
  onDuration: (videoId: string, durationSec: number, title: string) => void;
  /** A press on the video, by somebody who may control it or may not. */
  onToggle: () => void;
  onRefused: () => void;
}

/** They don't play inside a page that has no address on the web. */
const IN_VIEW = new Set<WatchSite>(["twitch", "kick"]);
/** Their players may need a press of their own at any time. */
const UNCOVERED = new Set<WatchSite>(["dailymotion", "kick"]);

/** Plays the call's video in step with everybody else. */
export function WatchPlayer(props: Props) {
  const inView = !isWeb && IN_VIEW.has(props.watch.site);
  return <Player key={inView ? "view" : "frame"} inView={inView} {...props} />;
}

function Player({ inView, url, watch, volume, unmutes, ...props }: Props & { inView: boolean }) {
  const { mayControl, onInfo, onDuration, onToggle, onRefused } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const view = useRef<EmbeddedView>(null);
  const steering = useRef<ReturnType<typeof steer>>(null);
  const [needsTap, setNeedsTap] = useState(false);

  const takeInfo = useEffectEvent((info: WatchInfo) => {
    setNeedsTap(info.status === "blocked");
    onInfo(info);
  });
  const takeDuration = useEffectEvent(onDuration);
  const start = useEffectEvent(() =>
    steer(
      {
        connect: (hear) =>
          view.current
            ? connectView(view.current, hear)
            : connectFrame(frame.current as HTMLIFrameElement, url, hear),
        onInfo: takeInfo,
        onDuration: takeDuration,
      },
      watch,
      volume,
    ),
  );

  // The page in the frame may say its first word right after this one is drawn.
  useLayoutEffect(() => {
    const started = start();
    steering.current = started;
    return () => started.end();
  }, []);
  useEffect(() => steering.current?.follow(watch), [watch]);
  useEffect(() => steering.current?.setVolume(volume), [volume]);
  useAfterChange(unmutes, (isFirst) => {
    if (!isFirst) steering.current?.turnOnSound();
  });

  const title = `Shared video: ${watch.title}`;
  return (
    <div className={styles.player}>
      {inView ? (
        <webview
          ref={view}
          className={styles.page}
          src={url}
          partition="watch-together"
          title={title}
          tabIndex={-1}
        />
      ) : (
        <iframe
          ref={frame}
          className={styles.page}
          src={url}
          title={title}
          tabIndex={-1}
          allow="autoplay; encrypted-media; picture-in-picture"
          referrerPolicy="strict-origin"
        />
      )}
      {!needsTap && !UNCOVERED.has(watch.site) && (
        <button
          type="button"
          tabIndex={-1}
          aria-label={title}
          className={styles.cover}
          onClick={mayControl ? onToggle : onRefused}
        >
          {!watch.playing && (
            <span className={styles.play}>
              <MediaPlayIcon size={30} />
            </span>
          )}
        </button>
      )}
    </div>
  );
}
