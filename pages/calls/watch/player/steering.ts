/*
 * Turns the call's watch state and the words of the player page into commands for that page and
 * one status for the stage. What the page says is kept in a record, and a timer holds that against
 * the call's state twice a second and sends what watchSyncStep answers. Steps steer only after the
 * page has said "loaded", been given a video and said "ready". Each load starts a fresh record,
 * and the caller has to call end to stop the timer and the listening.
 */
import type { WatchState } from "../../../../bridge/records/Watch";
import { UNFIT } from "../../../../bridge/shape";
import { defaultWatchTitle } from "../../../../bridge/watchSites";
import { reuse } from "../../../foundation/answers/reuse";
import { isWeb } from "../../../foundation/platform";
import { watchPositionAt } from "../position";
import { watchErrorText } from "../texts";
import { isSameVideo, serverNow } from "../watching";
import type { PlayerConnection } from "./connections";
import { playerDetails, playerEvent } from "./messages";
import type { PlayerReport } from "./report";
import { type WatchStatus, watchSyncStep } from "./sync";
import { newSyncMemory, noteWatchChange } from "./syncMemory";

/** What the player tells the stage. */
export interface WatchInfo {
  /**
   * Stays "catching" beside an error, so look at the error first.
   */
  status: WatchStatus;
  error: string | null;
  /** It plays without sound, though the volume is up. */
  muted: boolean;
  /** It can't be steered exactly. */
  limited: boolean;
  /** One line for somebody who looks for a fault. */
  details: string;
}

interface Surroundings {
  connect: (hear: (message: unknown) => void) => PlayerConnection;
  onInfo: (info: WatchInfo) => void;
  onDuration: (videoId: string, durationSec: number, title: string) => void;
}

/**
 * At normal speed the time gains about 0.5 s per step, within the 0.15 to 3 s that notePlaying
 * takes for movement.
 */
const STEP_MS = 500;
const UNMUTE_AGAIN_MS = 3000;
/**
 * All new records share this object, so a report is replaced as a whole and not changed in place.
 */
const NO_REPORT: PlayerReport = { state: "unstarted", time: 0, duration: 0, muted: false };
const UNNAMED = defaultWatchTitle("youtube", false);

/** What is known of the video that the player page has been given. */
const newRecord = () => ({
  isReady: false,
  report: NO_REPORT,
  sync: newSyncMemory(),
  hasTold: false,
  error: null as string | null,
  limited: false,
  diag: null as Parameters<typeof playerDetails>[0],
  unmutedAt: -Infinity,
});

/** Keeps one player page at the call's video, from `watch` on until `end`. */
export function steer(
  { connect, onInfo, onDuration }: Surroundings,
  watch: WatchState,
  volume: number,
) {
  // Belongs to the page and not to one video, so it outlives the records.
  let isLoaded = false;
  let record = newRecord();
  let info: WatchInfo | null = null;

  function tell(status: WatchStatus, { muted = false, limited = false } = {}): void {
    const { diag, isReady, report, error } = record;
    const details = playerDetails(diag, isReady, report);
    const next = reuse(info, { status, error, muted, limited, details });
    if (next !== info) onInfo(next);
    info = next;
  }

  function step(): void {
    const { isReady, error, report, limited, sync } = record;
    // An error lasts until load makes a new record; until then no step steers the player.
    if (error || !isReady) {
      tell("catching");
      return;
    }
    // Goes out again at each step until the player reports a length itself.
    if (limited && watch.durationSec && !report.duration)
      send({ cmd: "duration", duration: watch.durationSec });
    const now = performance.now();
    const { commands, status } = watchSyncStep({
      watch,
      serverNow: serverNow(),
      report,
      memory: sync,
      neverMute: !isWeb,
      now,
    });
    // The order matters: a mute has to arrive before the play that depends on it.
    commands.forEach(send);

    const muted = report.muted && volume > 0;
    // A mute made for autoplay stays until turnOnSound. Otherwise the first try goes out at once,
    // and the next more than 3 s later, as reports may lag behind.
    const mayUnmute = !sync.mutedForAutoplay && now - record.unmutedAt > UNMUTE_AGAIN_MS;
    if (muted && status === "sync" && mayUnmute) {
      send({ cmd: "volume", volume, muted: false });
      record.unmutedAt = now;
    }
    tell(status, { muted, limited });
  }

  function load(): void {
    record = newRecord();
    if (!isLoaded) return;
    const { site, videoId, playing } = watch;
    // At 50.9 s it starts at 50, and the 0.9 s left over is within the allowed drift of 1.2 s.
    const start = Math.floor(watchPositionAt(watch, serverNow()));
    send({ cmd: "load", site, videoId, start, play: playing });
  }

  /** Somebody's player has to find out what the server could not. */
  function tellLength(duration: number, title: string): void {
    // After a load this waits for "ready", so that a late length of the last video isn't told
    // under the new id.
    if (!record.isReady || record.hasTold || duration === 0) return;
    record.hasTold = true;
    if (watch.durationSec === null || watch.title === UNNAMED)
      onDuration(watch.videoId, duration, title);
  }

  function hear(message: unknown): void {
    const event = playerEvent(message);
    if (event === UNFIT) return;
    const { ev, state, time, duration, muted, limited, diag, title, code } = event;
    record.diag = diag ?? record.diag;
    switch (ev) {
      case "loaded":
        isLoaded = true;
        // A page that loads anew says this again and gets the video at its present place.
        load();
        break;
      case "ready":
        record.isReady = true;
        record.limited = limited === true;
        // A page that says "ready" again must not lose the mute that lets it play.
        send({ cmd: "volume", volume, ...(record.sync.mutedForAutoplay && { muted: true }) });
        break;
      case "state":
        record.report = { state, time, duration, muted };
        record.limited = limited ?? record.limited;
        tellLength(duration, title);
        break;
      case "error":
        record.error = watchErrorText(code, watch.site);
        step();
    }
  }

  // The function hear uses send, so connect must return before it passes on a first message.
  const { send, end } = connect(hear);
  const timer = setInterval(step, STEP_MS);
  // What the stage shows may still be of the player before.
  step();
  return {
    end(): void {
      clearInterval(timer);
      end();
    },

    follow(next: WatchState): void {
      const last = watch;
      watch = next;
      if (!isSameVideo(last, next)) load();
      else if (last.seq === next.seq) return;
      // Comes after load, so that a new video's own memory takes the note.
      noteWatchChange(record.sync, next);
      step();
    },

    setVolume(next: number): void {
      volume = next;
      // Before "ready" the volume is only kept; the answer to "ready" sends it.
      if (record.isReady) send({ cmd: "volume", volume });
    },

    /** Its person wants to hear it. */
    turnOnSound(): void {
      // Without this, later steps would not ask for the sound again if the player stayed silent.
      record.sync.mutedForAutoplay = false;
      send({ cmd: "volume", volume, muted: false });
    },
  };
}
