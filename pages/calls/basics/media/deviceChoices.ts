import { type LocalAudioTrack, type Room, Track } from "livekit-client";
import {
  audioCapture,
  type CallPrefs,
  getCallPrefs,
  onCallPrefsChange,
} from "../../../foundation/devices/callPrefs";
import { withChosen } from "../../../foundation/devices/withChosen";
import { countTick } from "../store";

const PROCESSING = ["echoCancellation", "noiseSuppression", "autoGainControl"] as const;

const DEVICES = [
  ["micId", "audioinput"],
  ["cameraId", "videoinput"],
  ["speakerId", "audiooutput"],
] as const;

/** A device that can't be had is no failure: the system's own takes its place. */
async function apply(room: Room, before: CallPrefs, prefs: CallPrefs): Promise<void> {
  const microphone = room.localParticipant.getTrackPublication(Track.Source.Microphone);
  const track = microphone?.track as LocalAudioTrack | undefined;
  const restarts = track && PROCESSING.some((name) => prefs[name] !== before[name]);
  const switched = DEVICES.filter(
    // A microphone that starts anew is the new one already.
    ([choice]) => prefs[choice] !== before[choice] && !(restarts && choice === "micId"),
  );
  await Promise.allSettled([
    restarts &&
      withChosen(prefs.micId, (exactly) =>
        track.restartTrack({ ...audioCapture(prefs), ...exactly }),
      ),
    ...switched.map(([choice, kind]) =>
      withChosen(prefs[choice], (exactly) =>
        room.switchActiveDevice(kind, exactly ? prefs[choice] : "default", Boolean(exactly)),
      ),
    ),
  ]);
}

/** Changes of the voice and video choices act at once. */
export function followDeviceChoices(room: Room, life: AbortSignal): void {
  let applied = getCallPrefs();
  const stop = onCallPrefsChange((prefs) => {
    const before = applied;
    applied = prefs;
    void apply(room, before, prefs).then(countTick);
  });
  life.addEventListener("abort", stop);
}
