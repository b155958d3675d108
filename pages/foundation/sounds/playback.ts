// The sound of an event, played once.
import type { SoundEvent } from "../../../bridge/sounds";
import { playFile } from "./output";
import { choiceFor, gainFor } from "./rules";

const REPEAT_MS = 800;
const WAIT_MAX_MS = 3000;

const lastStarted = new Map<SoundEvent, number>();

/** Settles when the sound has ended or failed, and at once when the event stays silent. */
async function play(event: SoundEvent): Promise<void> {
  const choice = choiceFor(event);
  if (choice === "none") return;

  const now = performance.now();
  if (now - (lastStarted.get(event) ?? -Infinity) < REPEAT_MS) return;
  lastStarted.set(event, now);

  const gain = gainFor(event);
  if (gain === 0) return;
  // The catalogue comes with the first sound, and not with the first screen.
  const catalogue = await import("./catalogue").catch(() => null);
  const sound = catalogue?.soundOf(choice);
  if (sound) await playFile(sound.file, gain).ended;
}

export function playSound(event: SoundEvent): void {
  void play(event);
}

/** Plays the event's sound and waits for its end, three seconds at most. Never fails. */
export const playSoundToEnd = (event: SoundEvent): Promise<void> =>
  Promise.race([play(event), new Promise<void>((end) => setTimeout(end, WAIT_MAX_MS))]);
