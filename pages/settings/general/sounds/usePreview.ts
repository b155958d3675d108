import { useEffect, useState } from "react";
import type { SoundEvent, SoundSettings } from "../../../../bridge/sounds";
import { changeAppSettings, useAppSettings } from "../../../foundation/appSettings";
import { previewSound, stopPreview } from "../../../foundation/sounds/preview";
import { gainFor } from "../../../foundation/sounds/rules";

const RINGING_SAMPLE_MS = 2500;

/** Which event's sound is being listened to: one at a time, and none once the page has gone. */
export function usePreview() {
  const [playing, setPlaying] = useState<SoundEvent | null>(null);
  useEffect(() => stopPreview, []);

  function toggle(event: SoundEvent): void {
    const sound = useAppSettings.getState()?.sounds[event] ?? "none";
    if (event === playing || sound === "none") {
      stopPreview();
      return;
    }
    const onEnd = () => setPlaying((now) => (now === event ? null : now));
    previewSound(sound, onEnd, gainFor(event));
    setPlaying(event);
  }
  return { playing, toggle, stop: stopPreview };
}

/** What is heard of a new volume where its own sound is "none". */
const SAMPLES = {
  volume: { event: "message", otherwise: "chime" },
  callVolume: { event: "ringtone", otherwise: "ring" },
} as const;

export type Volume = keyof typeof SAMPLES;

/** A volume is heard as soon as it is set. */
export function changeVolume(which: Volume, value: number): void {
  const sounds: Partial<SoundSettings> = { [which]: value };
  void changeAppSettings({ sounds });
  const { event, otherwise } = SAMPLES[which];
  const choice = useAppSettings.getState()?.sounds[event] ?? "none";
  previewSound(choice === "none" ? otherwise : choice, undefined, gainFor(event));
  if (which === "callVolume") setTimeout(stopPreview, RINGING_SAMPLE_MS);
}
