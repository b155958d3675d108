import { loudnessOf } from "./measure";
import { inRoom } from "./room";
import { countOf, ease, peakOf, type Samples } from "./samples";
import type { Note, Score } from "./score";
import { play } from "./synth";

/** Silence to begin with: the encoder smears a first note a little into the time before it. */
const LEAD_SECONDS = 0.006;
/** A sound is over once it stays below this share of its peak. */
const FAINT = 0.004;
const FADE_SECONDS = 0.08;

function mix(notes: Note[]): Samples {
  const played = notes.map((note) => ({ at: countOf(LEAD_SECONDS + note.at), part: play(note) }));
  const whole = new Float32Array(Math.max(...played.map(({ at, part }) => at + part.length)));
  for (const { at, part } of played) {
    whole.set(
      part.map((sample, index) => sample + (whole[at + index] ?? 0)),
      at,
    );
  }
  return whole;
}

function countUntilFaint(samples: Samples): number {
  const faint = peakOf(samples) * FAINT;
  return samples.findLastIndex((sample) => Math.abs(sample) > faint) + countOf(FADE_SECONDS / 2);
}

/**
 * A score as samples of the given loudness. A loop, too, begins and ends in silence: so its seam
 * stays clean whatever the encoder does, and at whatever rate a sound card plays it.
 */
export function render({ notes, room, loop }: Score, loudness: number): Samples {
  const heard = inRoom(mix(notes), room);
  const length = loop ? countOf(loop) : countUntilFaint(heard);
  const faded = new Float32Array(length).map(
    (_, index) => (heard[index] ?? 0) * ease((length - index) / countOf(FADE_SECONDS)),
  );
  const gain = 10 ** ((loudness - loudnessOf(faded)) / 20);
  return faded.map((sample) => sample * gain);
}
