import { DEFAULT_SOUNDS, type SoundEvent, type SoundSettings } from "../../../bridge/sounds";
import { APP_SOUND_FILES } from "./catalogue";

/** The events for which the catalogue holds every choice. */
type Playable = {
  [Event in SoundEvent]: SoundSettings[Event] extends keyof typeof APP_SOUND_FILES | "none"
    ? Event
    : never;
}[SoundEvent];

const REPEAT_MS = 800;
const LONGEST_WAIT_MS = 3000;

let settings = DEFAULT_SOUNDS;
const lastStarted = new Map<SoundEvent, number>();

export function setSoundSettings(next: SoundSettings): void {
  settings = next;
}

/** Settles when the sound has ended or failed; null when the event stays silent. */
function start(event: Playable): Promise<void> | null {
  const choice = settings[event];
  if (!settings.enabled || choice === "none") return null;

  const now = performance.now();
  if (now - (lastStarted.get(event) ?? -Infinity) < REPEAT_MS) return null;
  lastStarted.set(event, now);
  if (settings.volume === 0) return null;

  const audio = new Audio(APP_SOUND_FILES[choice].file);
  audio.volume = settings.volume / 100;
  return new Promise((resolve) => {
    const end = () => resolve();
    audio.addEventListener("ended", end);
    audio.addEventListener("error", end);
    audio.play().catch(end);
  });
}

export function playSound(event: Playable): void {
  start(event);
}

/** Plays the event's sound and waits for its end, three seconds at most. Never fails. */
export async function playSoundToEnd(event: Playable): Promise<void> {
  const ended = start(event);
  if (!ended) return;
  await Promise.race([ended, new Promise((resolve) => setTimeout(resolve, LONGEST_WAIT_MS))]);
}
