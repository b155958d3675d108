// A screen in a media room, be it that of a call or of a broadcast. `share` is its life: to abort it stops
// the share, at any time, and it is aborted too when the share ends by itself.
import {
  AudioPresets,
  createLocalScreenTracks,
  LocalAudioTrack,
  type LocalParticipant,
  type ScreenShareCaptureOptions,
  Track,
  type VideoResolution,
} from "livekit-client";
import { nimbro } from "../../../../foundation/bridge";
import { sendErrorReport } from "../../../../foundation/errorReports";
import type { ScreenChoice } from "../../records";
import { screenSoundSupport } from "../../screenSoundSupport";
import { capturedSound } from "./capturedSound";
import { lifeWithin } from "./lifeWithin";
import { publishWhile } from "./publishWhile";

const SILENT_MS = 30_000;

let lastCapture: Promise<unknown> = Promise.resolve();

/** The host gives the next capture what was chosen last, so no two may begin at once. */
function inTurn<Result>(capture: () => Promise<Result>): Promise<Result> {
  const result = lastCapture.then(capture);
  lastCapture = result.catch(() => {});
  return result;
}

async function show(
  local: LocalParticipant,
  share: AbortController,
  choose: () => Promise<ScreenShareCaptureOptions>,
): Promise<void> {
  const { signal } = share;
  const tracks = await inTurn(async () =>
    signal.aborted ? [] : createLocalScreenTracks(await choose()),
  );
  if (signal.aborted) {
    for (const track of tracks) track.stop();
    return;
  }
  const publishing = tracks.map((track) =>
    publishWhile(track.kind === Track.Kind.Video ? share : lifeWithin(signal), local, track),
  );
  try {
    await Promise.all(publishing);
  } catch (error) {
    share.abort();
    throw error;
  }
}

async function sendSound(
  local: LocalParticipant,
  share: AbortSignal,
  sourceId: string,
): Promise<void> {
  const sound = await capturedSound(sourceId, share);
  if (!sound) return;
  const { life, format, received } = sound;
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
  // Of a single program nothing comes until it plays.
  if (life.signal.aborted || format.scope === "app") return;
  const timer = setTimeout(() => {
    if (received() > 0) return;
    sendErrorReport(`Screen sound: nothing arrived in 30 s (${format.scope})`, "screen sound");
  }, SILENT_MS);
  life.signal.addEventListener("abort", () => clearTimeout(timer));
}

async function shareDesktopScreen(
  local: LocalParticipant,
  share: AbortController,
  sourceId: string,
  withSound: boolean,
  resolution?: VideoResolution,
): Promise<void> {
  const support = withSound ? await screenSoundSupport() : "none";
  const audio = support === "system";
  await show(local, share, async () => {
    await nimbro.calls.chooseScreen(sourceId, audio);
    return { audio, resolution };
  });
  if (support === "app" && !share.signal.aborted) void sendSound(local, share.signal, sourceId);
}

function shareBrowserScreen(
  local: LocalParticipant,
  share: AbortController,
  withSound: boolean,
  resolution?: VideoResolution,
): Promise<void> {
  const audio = withSound && {
    echoCancellation: false,
    noiseSuppression: false,
    autoGainControl: false,
    restrictOwnAudio: true,
  };
  return show(local, share, async () => ({
    audio,
    resolution,
    systemAudio: withSound ? "include" : "exclude",
    selfBrowserSurface: "exclude",
    surfaceSwitching: "include",
  }));
}

/**
 * Settles when the picture is on, or nobody wants it any more. Its sound follows. What the system
 * refuses throws.
 */
export function shareScreen(
  local: LocalParticipant,
  share: AbortController,
  { sourceId, withSound }: ScreenChoice,
  resolution?: VideoResolution,
): Promise<void> {
  return sourceId === null
    ? shareBrowserScreen(local, share, withSound, resolution)
    : shareDesktopScreen(local, share, sourceId, withSound, resolution);
}
