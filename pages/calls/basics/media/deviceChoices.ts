import type { LocalAudioTrack, Room } from "livekit-client";
import { Track } from "livekit-client";
import {
  audioCapture,
  type CallPrefs,
  getCallPrefs,
  onCallPrefsChange,
} from "../../../foundation/devices/callPrefs";
import { countTick } from "../store";

const PROCESSING = ["echoCancellation", "noiseSuppression", "autoGainControl"] as const;

const DEVICES = [
  ["micId", "audioinput"],
  ["cameraId", "videoinput"],
  ["speakerId", "audiooutput"],
] as const;

async function apply(room: Room, before: CallPrefs, prefs: CallPrefs): Promise<void> {
  const microphone = room.localParticipant.getTrackPublication(Track.Source.Microphone);
  const track = microphone?.track as LocalAudioTrack | undefined;
  const restarts = track && PROCESSING.some((name) => prefs[name] !== before[name]);
  // It takes the new microphone along.
  if (restarts) await track.restartTrack(audioCapture(prefs));
  for (const [choice, kind] of DEVICES) {
    if (prefs[choice] === before[choice] || (restarts && choice === "micId")) continue;
    await room.switchActiveDevice(kind, prefs[choice] || "default");
  }
}

/** Changes of the voice and video choices act at once. */
export function followDeviceChoices(room: Room, life: AbortSignal): void {
  let applied = getCallPrefs();
  const stop = onCallPrefsChange((prefs) => {
    const before = applied;
    applied = prefs;
    // A device that can't be had leaves the old one on.
    apply(room, before, prefs)
      .catch(() => {})
      .finally(countTick);
  });
  life.addEventListener("abort", stop);
}
