import { type CSSProperties, useEffect, useState } from "react";
import type { WatchState } from "../../../../bridge/records/Watch";
import { watchPositionAt } from "../position";
import { videoTime } from "../texts";
import { serverNow } from "../watching";
import { control, mayControl, refuse } from "./stageState";
import styles from "./TimeLine.module.css";

const REDRAW_MS = 500;

/** Where the video is, in seconds. It moves on by itself. */
function usePosition(watch: WatchState): number {
  const [, redraw] = useState({});
  const { playing } = watch;
  useEffect(() => {
    if (!playing) return;
    const timer = setInterval(() => redraw({}), REDRAW_MS);
    return () => clearInterval(timer);
  }, [playing]);
  return watchPositionAt(watch, serverNow());
}

/** Give it the video as its key: what is dragged in one video means nothing in the next. */
export function TimeLine({ watch }: { watch: WatchState }) {
  const position = usePosition(watch);
  const [dragged, setDragged] = useState<number | null>(null);
  /** Where it was let go, until the server has answered: else it would jump back meanwhile. */
  const [sought, setSought] = useState<number | null>(null);
  const length = watch.durationSec;
  const end = Math.max(1, Math.ceil(length || position + 1));
  const time = dragged ?? sought ?? position;
  const shown = Math.min(Math.round(time), end);
  const isMine = mayControl(watch);
  const clock = videoTime(time);
  const cancel = () => setDragged(null);

  function letGo(): void {
    cancel();
    if (dragged === null) return;
    setSought(dragged);
    void control("seek", dragged).then(() =>
      setSought((newest) => (newest === dragged ? null : newest)),
    );
  }

  return (
    <span className={styles.timeLine}>
      {/* A "1" is narrow, and the line would move with it. */}
      <span style={{ minWidth: `${clock.length}ch`, textAlign: "start" }}>{clock}</span>
      <input
        type="range"
        aria-label="Where in the video, for everyone"
        aria-valuetext={`${clock} of ${length ? videoTime(length) : "unknown"}`}
        aria-disabled={!isMine || !length}
        max={end}
        value={shown}
        style={{ "--filled": `${(shown / end) * 100}%` } as CSSProperties}
        onChange={({ target }) => {
          if (isMine && length) setDragged(target.valueAsNumber);
        }}
        onPointerDown={() => {
          if (!isMine) refuse();
        }}
        onPointerUp={letGo}
        onPointerCancel={cancel}
        onBlur={cancel}
        onKeyUp={({ key }) => {
          if (key !== "Tab") letGo();
        }}
      />
      <span>{length ? videoTime(length) : "–:––"}</span>
    </span>
  );
}
