import { type LocalAudioTrack, type Room, Track } from "livekit-client";
import {
  audioCapture,
  getCallPrefs,
  onCallPrefsChange,
} from "../../../foundation/devices/callPrefs";
import { type Exactly, withChosen } from "../../../foundation/devices/withChosen";
import type { Devices } from "../records";
import { countTick } from "../store";
import type { RoomDevices } from "./devices";

const PROCESSING = ["echoCancellation", "noiseSuppression", "autoGainControl"] as const;

const SWITCHES = [
  ["micId", "audioinput", "microphone"],
  ["cameraId", "videoinput", "camera"],
  ["speakerId", "audiooutput", null],
] as const;

/** Changes of the voice and video choices act at once. */
export function followDeviceChoices(room: Room, life: AbortSignal, { lose }: RoomDevices): void {
  let applied = getCallPrefs();
  let last = Promise.resolve();

  /** Speakers that can't be had leave the sound where it is. */
  async function use(
    device: keyof Devices | null,
    id: string,
    change: (exactly?: Exactly) => Promise<unknown>,
  ): Promise<void> {
    try {
      await withChosen(id, async (exactly) => {
        if (!life.aborted) await change(exactly);
      });
    } catch (error) {
      if (device) await lose(device, error);
    }
  }

  async function apply(): Promise<void> {
    const [before, prefs] = [applied, getCallPrefs()];
    applied = prefs;
    const microphone = room.localParticipant.getTrackPublication(Track.Source.Microphone);
    const track = microphone?.track as LocalAudioTrack | undefined;
    const restarts = track && PROCESSING.some((name) => prefs[name] !== before[name]);
    if (restarts) {
      await use("microphone", prefs.micId, (exactly) =>
        track.restartTrack({ ...audioCapture(prefs), ...exactly }),
      );
    }
    for (const [choice, kind, device] of SWITCHES) {
      const id = prefs[choice];
      // A microphone that starts anew is the new one already.
      if (id === before[choice] || (restarts && choice === "micId")) continue;
      await use(device, id, (exactly) =>
        room.switchActiveDevice(kind, exactly ? id : "default", Boolean(exactly)),
      );
    }
    countTick();
  }

  // One after the other, each with the newest choices: what was only passed over opens no device.
  const stop = onCallPrefsChange(() => {
    last = last.then(apply);
  });
  life.addEventListener("abort", stop);
}
