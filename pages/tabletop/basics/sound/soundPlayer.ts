// The short sounds that the game master plays for everybody.
import { useEffect } from "react";
import { create } from "zustand";
import { soundFile } from "../../../foundation/sounds/files";
import { playFile } from "../../../foundation/sounds/output";
import { clampGain } from "../../../foundation/sounds/rules";
import { readStored, writeStored } from "../../../foundation/storage";
import { useCf, useCfStore } from "../cf";
import { fileUrl } from "../client";
import type { LiveCues } from "../cues";
import { BUILTIN_SOUNDS } from "./builtinSounds";

const LONGEST_MS = 16_000;

const VOLUME_KEY = "campfire.soundVolume";
/** At this, a sound is as loud as it was sent. */
const USUAL_VOLUME = 0.7;

function storedVolume(): number {
  const stored = readStored(VOLUME_KEY);
  return typeof stored === "number" ? clampGain(stored) : USUAL_VOLUME;
}

/** How loud this computer plays them, from 0 to 1. */
export const useSoundVolume = create(storedVolume);

export function setSoundVolume(volume: number): void {
  writeStored(VOLUME_KEY, volume);
  useSoundVolume.setState(volume, true);
}

type SoundCue = NonNullable<LiveCues["sound"]>;

function addressOf({ builtin, fileId }: SoundCue): string | undefined {
  if (builtin === undefined) return fileId && fileUrl(fileId);
  const isKnown = BUILTIN_SOUNDS.some(({ id }) => id === builtin);
  return isKnown ? soundFile(`campfire-${builtin}`) : undefined;
}

function play(cue: SoundCue, tableCloses: AbortSignal): void {
  const address = addressOf(cue);
  if (!address) return;
  const gain = clampGain((cue.volume * useSoundVolume.getState()) / USUAL_VOLUME);
  const { stop } = playFile(address, gain);
  const end = () => {
    clearTimeout(timer);
    tableCloses.removeEventListener("abort", end);
    stop();
  };
  const timer = setTimeout(end, LONGEST_MS);
  tableCloses.addEventListener("abort", end);
}

/** Plays them on this computer while its person is at the table, and not at practice. None cuts off another. */
export function useSoundPlayer(): void {
  const cf = useCfStore();
  const rests = useCf(({ practice }) => practice);
  useEffect(() => {
    if (rests) return;
    const life = new AbortController();
    const stopWatching = cf.subscribe(({ live: { sound } }, { live }) => {
      if (sound && sound !== live.sound) play(sound, life.signal);
    });
    return () => {
      stopWatching();
      life.abort();
    };
  }, [cf, rests]);
}
