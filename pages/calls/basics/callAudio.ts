// What I hear of whom in calls. It belongs to this computer, and nobody else hears anything of it.

import { create } from "zustand";
import { isRecord } from "../../../bridge/checks";
import { readStored, writeStored } from "../../foundation/storage";
import { toggled } from "../../foundation/toggled";

const STORAGE_KEY = "nimbro.callAudio";
const USER_ID = /^[0-9a-f-]{36}$/i;

export interface CallAudio {
  /** Of everybody, in percent. */
  volume: number;
  /** Of those whose own volume was changed, in percent. */
  people: Readonly<Record<string, number>>;
  /** Whom I don't want to hear. */
  muted: readonly string[];
}

const clamp = (value: unknown) =>
  typeof value === "number" && Number.isFinite(value)
    ? Math.min(100, Math.max(0, Math.round(value)))
    : undefined;

function cleanCallAudio(stored: unknown): CallAudio {
  const { volume, people, muted } = isRecord(stored) ? stored : {};
  const volumes = Object.entries(isRecord(people) ? people : {}).flatMap(([id, value]) => {
    const percent = clamp(value);
    return percent !== undefined && USER_ID.test(id) ? [[id, percent] as const] : [];
  });
  return {
    volume: clamp(volume) ?? 100,
    people: Object.fromEntries(volumes),
    muted: Array.isArray(muted) ? muted.filter((id) => typeof id === "string") : [],
  };
}

export const useCallAudio = create<CallAudio>(() => cleanCallAudio(readStored(STORAGE_KEY)));

export const getCallAudio = () => useCallAudio.getState();

function change(changes: Partial<CallAudio>): void {
  const audio = { ...getCallAudio(), ...changes };
  writeStored(STORAGE_KEY, audio);
  useCallAudio.setState(audio, true);
}

export const setCallVolume = (volume: number) => change({ volume: clamp(volume) ?? 100 });

/** Whoever is turned up wants to hear the person again. */
export function setPersonVolume(userId: string, volume: number): void {
  const percent = clamp(volume) ?? 100;
  const { people, muted } = getCallAudio();
  change({
    people: { ...people, [userId]: percent },
    muted: percent > 0 ? muted.filter((id) => id !== userId) : muted,
  });
}

export function setMutedForMe(userId: string, on: boolean): void {
  change({ muted: toggled(getCallAudio().muted, userId, on) });
}

export const personVolume = (userId: string, { people } = getCallAudio()) => people[userId] ?? 100;

export const isMutedForMe = (userId: string, { muted } = getCallAudio()) => muted.includes(userId);

/** How loud to play a person, from 0 to 1. */
export const effectiveVolume = (userId: string, audio = getCallAudio()) =>
  isMutedForMe(userId, audio) ? 0 : (audio.volume / 100) * (personVolume(userId, audio) / 100);
