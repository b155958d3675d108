// A screen in a media room, be it that of a call or of a broadcast. `share` is its life: to abort it stops
// the share, at any time, and it is aborted too when the share ends by itself. It is captured only once,
// since no browser lets a page do so again unasked.
import {
  AudioPresets,
  createLocalScreenTracks,
  LocalAudioTrack,
  type LocalParticipant,
  type LocalTrack,
  LocalVideoTrack,
  type ScreenShareCaptureOptions,
  Track,
  type VideoResolution,
} from "livekit-client";
import { nimbro } from "../../../../foundation/bridge";
import { sendErrorReport } from "../../../../foundation/errorReports";
import type { ScreenChoice } from "../../records";
import { screenSoundSupport } from "../../screenSoundSupport";
import { capturedSound } from "./capturedSound";
import { endOf, lifeWithin } from "./lifeWithin";
import { publishWhile } from "./publishWhile";

const SILENT_MS = 30_000;

let lastCapture: Promise<unknown> = Promise.resolve();

/** The host gives the next capture what was chosen last, so no two may begin at once. */
function inTurn<Result>(capture: () => Promise<Result>): Promise<Result> {
  const result = lastCapture.then(capture);
  lastCapture = result.catch(() => {});
  return result;
}

export interface CapturedScreen {
  tracks: readonly LocalTrack[];
  /** The source whose sound the host captures apart, until that ends or is captured for another share. */
  soundOf: string | null;
}

async function capture(
  share: AbortController,
  choose: () => Promise<ScreenShareCaptureOptions>,
): Promise<LocalTrack[]> {
  const { signal } = share;
  const tracks = await inTurn(async () =>
    signal.aborted ? [] : createLocalScreenTracks(await choose()),
  );
  const stop = () => {
    for (const track of tracks) track.stop();
  };
  if (signal.aborted) stop();
  signal.addEventListener("abort", stop);
  const [picture] = tracks;
  // Its window has closed, or the system's own button was pressed.
  picture?.mediaStreamTrack.addEventListener("ended", () => share.abort());
  return tracks;
}

const browserOptions = (
  withSound: boolean,
  resolution?: VideoResolution,
): ScreenShareCaptureOptions => ({
  audio: withSound && {
    echoCancellation: false,
    noiseSuppression: false,
    autoGainControl: false,
    restrictOwnAudio: true,
  },
  resolution,
  systemAudio: withSound ? "include" : "exclude",
  selfBrowserSurface: "exclude",
  surfaceSwitching: "include",
});

/** What the system refuses throws. */
export async function captureScreen(
  share: AbortController,
  { sourceId, withSound }: ScreenChoice,
  resolution?: VideoResolution,
): Promise<CapturedScreen> {
  if (sourceId === null) {
    const tracks = await capture(share, async () => browserOptions(withSound, resolution));
    return { tracks, soundOf: null };
  }
  const support = withSound ? await screenSoundSupport() : "none";
  const audio = support === "system";
  const tracks = await capture(share, async () => {
    await nimbro.calls.chooseScreen(sourceId, audio);
    return { audio, resolution };
  });
  return { tracks, soundOf: support === "app" ? sourceId : null };
}

/** Settles when the sound is over. */
async function sendSound(
  local: LocalParticipant,
  share: AbortSignal,
  sourceId: string,
): Promise<void> {
  const sound = await capturedSound(sourceId, share);
  if (!sound) return;
  const { life, format, received } = sound;
  const over = endOf(life);
  try {
    await publishWhile(life, local, new LocalAudioTrack(sound.track), {
      source: Track.Source.ScreenShareAudio,
      name: "screen_share_audio",
      audioPreset: AudioPresets.musicHighQualityStereo,
      forceStereo: format.channels === 2,
      dtx: false,
      red: false,
    });
  } catch (error) {
    console.warn("[screen sound] could not send the sound", error);
  }
  const timer = setTimeout(() => {
    // Of a single program nothing comes until it plays.
    if (received() > 0 || format.scope === "app") return;
    sendErrorReport(`Screen sound: nothing arrived in 30 s (${format.scope})`, "screen sound");
  }, SILENT_MS);
  await over;
  clearTimeout(timer);
}

/** For one room: with that, the client ends what it has sent. */
function copyOf({ kind, mediaStreamTrack }: LocalTrack): LocalTrack {
  const copy = mediaStreamTrack.clone();
  return kind === Track.Kind.Video ? new LocalVideoTrack(copy) : new LocalAudioTrack(copy);
}

/**
 * Settles when the picture is on, or nobody wants it there any more. Its sound follows. `shown` is its life
 * in this room, as `share` is that of the capture.
 */
export async function sendScreen(
  local: LocalParticipant,
  shown: AbortController,
  screen: CapturedScreen,
): Promise<void> {
  const { tracks, soundOf } = screen;
  const { signal } = shown;
  if (signal.aborted) return;
  const publishing = tracks.map((track) => {
    const life = track.kind === Track.Kind.Video ? shown : lifeWithin(signal);
    return publishWhile(life, local, copyOf(track), { source: track.source });
  });
  try {
    await Promise.all(publishing);
  } catch (error) {
    shown.abort();
    throw error;
  }
  if (!soundOf || signal.aborted) return;
  void sendSound(local, signal, soundOf).then(() => {
    if (!signal.aborted) screen.soundOf = null;
  });
}
