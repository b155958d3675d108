// Whether this page may make a sound, and how loud. A change acts on the next sound.
import type { QuietHours } from "../../../bridge/records/QuietHours";
import { DEFAULT_SOUNDS, type SoundEvent, type SoundSettings } from "../../../bridge/sounds";
import { inQuietHours } from "../time/quietHours";

/** The events that quiet hours silence. */
const QUIET_SOUNDS: SoundEvent[] = [
  "message",
  "constellationMessage",
  "friendRequest",
  "friendOnline",
];

let settings = DEFAULT_SOUNDS;
let doNotDisturb = false;
let quietHours: QuietHours | null = null;

export function setSoundSettings(next: SoundSettings): void {
  settings = next;
}

/** Follows the person's own status: on for "dnd". */
export function setQuiet(on: boolean): void {
  doNotDisturb = on;
}

export function setQuietHours(next: QuietHours | null): void {
  quietHours = next;
}

export const isDnd = () => doNotDisturb;

/** Whether do-not-disturb holds sounds and notifications back. */
export const isSilenced = () => doNotDisturb && settings.dndSilence;

export const inQuiet = (forCall = false) =>
  !(forCall && quietHours?.calls) && inQuietHours(quietHours);

export const soundsAllowed = () => settings.enabled && !isSilenced();

/** What an event sounds like just now: the word for its sound, or "none". */
export function choiceFor(event: SoundEvent): string {
  const quiet = event === "ringtone" ? inQuiet(true) : QUIET_SOUNDS.includes(event) && inQuiet();
  if (quiet || !soundsAllowed()) return "none";
  // Settings from before there were constellations lack that row.
  return settings[event] ?? (event === "constellationMessage" ? DEFAULT_SOUNDS[event] : "none");
}

export const clampGain = (gain: number) => Math.min(1, Math.max(0, gain));

const gainOf = (percent = 100) => clampGain(percent / 100);

export const overallGain = () => gainOf(settings.volume);

export const gainFor = (event: SoundEvent) =>
  overallGain() * (event === "ringtone" || event === "outgoing" ? gainOf(settings.callVolume) : 1);
