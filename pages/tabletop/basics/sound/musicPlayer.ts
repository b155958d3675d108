// Plays the music of a table on this computer, at the point where everybody hears it.
import { useEffect, useRef, useState } from "react";
import type { MusicState, MusicTrack } from "../../../../bridge/records/tabletop/TableState";
import { within } from "../../rules/arithmetic";
import { fileUrl } from "../client";
import { localNow } from "../clock";
import { type MyAudio, useMyAudio } from "./myAudio";

const PASS_MS = 5000;
const PAUSE_MAX_MS = 60_000;
/** Less is not worth a jump that everybody would hear. */
const APART_MAX_SEC = 1.5;

/** Where it is by now, in seconds, as if the track never ended. */
export const musicAt = (
  { playing, position, startedAt }: Pick<MusicState, "playing" | "position" | "startedAt">,
  serverOffset: number,
): number => (playing ? position + (localNow() + serverOffset - startedAt) / 1000 : position);

export const trackOf = (
  music: MusicState | null,
  tracks: readonly MusicTrack[],
): MusicTrack | undefined => tracks.find(({ id }) => id === music?.trackId);

interface Wanted {
  music: MusicState;
  track: MusicTrack;
  serverOffset: number;
  mine: MyAudio;
}

const isAskingForPress = (error: unknown) =>
  error instanceof DOMException && error.name === "NotAllowedError";

function createPlayer(tellBlocked: (isBlocked: boolean) => void) {
  const audio = new Audio();
  audio.preload = "auto";
  let wanted: Wanted | null = null;
  let address = "";
  /** By `performance.now()`. A file that nothing can play is loaded ever more seldom. */
  let nextTry = 0;
  let pauseMs = PASS_MS;

  /** Sets the source anew when that failed: the element itself never tries again. */
  function load({ fileId }: MusicTrack): void {
    const next = fileUrl(fileId);
    const now = performance.now();
    if (next !== address) pauseMs = PASS_MS;
    else if (!audio.error || now < nextTry) return;
    nextTry = now + pauseMs;
    pauseMs = Math.min(2 * pauseMs, PAUSE_MAX_MS);
    address = next;
    audio.src = next;
  }

  /** Goes where everybody else is. Gives whether the track is over there. */
  function catchUp({ music, track, serverOffset }: Wanted): boolean {
    const length = audio.duration || track.durationSec;
    const shared = musicAt(music, serverOffset);
    const isPast = length > 0 && shared > length;
    const at = isPast ? (music.loop ? shared % length : length) : shared;
    const apart = Math.abs(audio.currentTime - at);
    // One that has begun again and one that is about to are near each other.
    const isFar = Math.min(apart, music.loop && length ? length - apart : apart) > APART_MAX_SEC;
    if (isFar && Number.isFinite(at)) audio.currentTime = at;
    // Whoever was a little ahead has ended before the others, and would begin again.
    return !music.loop && (isPast || (audio.ended && !isFar));
  }

  function pass(): void {
    if (!wanted) {
      audio.pause();
      return;
    }
    const { music, track, mine } = wanted;
    load(track);
    audio.loop = music.loop;
    audio.volume = mine.muted ? 0 : within(0, music.volume * mine.volume, 1);
    const isOver = catchUp(wanted);
    if (!music.playing) audio.pause();
    else if (audio.paused && !isOver)
      audio.play().then(
        () => tellBlocked(false),
        (error) => tellBlocked(isAskingForPress(error)),
      );
  }
  audio.addEventListener("loadedmetadata", pass);
  audio.addEventListener("playing", () => {
    pauseMs = PASS_MS;
  });

  return {
    pass,

    /** Keeps in step with it until its end. A paused player has nothing to keep up with. */
    follow(next: Wanted | null): (() => void) | undefined {
      wanted = next;
      pass();
      if (!next?.music.playing) return undefined;
      const timer = setInterval(pass, PASS_MS);
      return () => clearInterval(timer);
    },

    /** Lets go of the file too. */
    end(): void {
      audio.removeEventListener("loadedmetadata", pass);
      audio.pause();
      audio.removeAttribute("src");
      audio.load();
    },
  };
}

/** For as long as a table is open. `blocked` is true while the system wants a press before any sound. */
export function useMusicPlayer(
  music: MusicState | null,
  tracks: readonly MusicTrack[],
  serverOffset: number,
) {
  const player = useRef<ReturnType<typeof createPlayer>>(null);
  const [isBlocked, setBlocked] = useState(false);
  const [mine] = useMyAudio();
  const track = trackOf(music, tracks);

  useEffect(() => {
    const made = createPlayer(setBlocked);
    player.current = made;
    return made.end;
  }, []);
  useEffect(
    () => player.current?.follow(music && track ? { music, track, serverOffset, mine } : null),
    [music, track, serverOffset, mine],
  );

  return {
    // What has been paused meanwhile waits for nobody.
    blocked: isBlocked && track !== undefined && music?.playing === true,
    resume: () => player.current?.pass(),
  };
}
