// One note of one voice, as samples.
import { countOf, dyingAway, ease, makeFilter, RATE, type Samples } from "./samples";
import type { Note } from "./score";
import type { Voice } from "./voices";

const TURN = 2 * Math.PI;
/** Above this there is nothing warm left to hear. */
const HIGHEST_OVERTONE = 7000;
const HIGHEST_BREATH = 4500;
const VIBRATO_SETS_IN = 0.25;
const MOUTH_FOCUS = 1.8;

function pitchAt({ voice, from, to, held }: Note, time: number): number {
  const { scoop, vibrato } = voice;
  let semitones = scoop ? scoop[0] * Math.exp(-time / scoop[1]) : 0;
  if (vibrato) {
    semitones += vibrato[1] * ease(time / VIBRATO_SETS_IN) * Math.sin(TURN * vibrato[0] * time);
  }
  return from * (to / from) ** ease(time / held) * 2 ** (semitones / 12);
}

const secondsOf = ({ voice, held }: Note) => voice.rings ?? held + (voice.release ?? 0);

function strengthAt(note: Note, time: number): number {
  const { attack, rings, release, tremolo } = note.voice;
  const fade = ease((secondsOf(note) - time) / (release ?? attack));
  // Whoever holds a note runs a little out of breath.
  const left = rings ? dyingAway(time, rings) : 1 - 0.3 * ease(time / secondsOf(note));
  const sway = tremolo ? 1 - tremolo[1] * Math.sin(Math.PI * tremolo[0] * time) ** 2 : 1;
  return note.gain * ease(time / attack) * left * fade * sway;
}

/** How much of its strength an overtone has by now, next to the note as a whole. */
function colourAt({ rings, mouth }: Voice, multiple: number, hertz: number, time: number): number {
  const left = rings ? dyingAway(time * (multiple - 1) * 0.6, rings) : 1;
  if (!mouth) return left;
  const [from, to, seconds] = mouth;
  const ratio = hertz / (to + (from - to) * Math.exp(-time / seconds));
  return left / Math.hypot(1 - ratio ** 2, ratio / MOUTH_FOCUS);
}

/** Air around a pitch, about as loud as a plain tone. Its chance is the same on every run. */
function makeBreath(focus: number, seed: number) {
  const [first, second, soften] = [makeFilter(focus), makeFilter(focus), makeFilter()];
  let state = seed;
  return (hertz: number) => {
    state = (Math.imul(state, 1_664_525) + 1_013_904_223) | 0;
    const band = second(first(state / 2 ** 31, hertz).band, hertz).band;
    return soften(band, HIGHEST_BREATH).low * Math.sqrt((RATE * focus) / hertz);
  };
}

export function play(note: Note): Samples {
  const { voice } = note;
  const [air, focus] = voice.breath ?? [0, 1];
  const breathe = makeBreath(focus, Math.round(note.from) + countOf(note.at));
  const top = Math.max(note.from, note.to);
  const overtones = voice.overtones?.filter(([multiple]) => multiple * top < HIGHEST_OVERTONE);
  let phase = 0;

  return new Float32Array(countOf(secondsOf(note))).map((_, index) => {
    const time = index / RATE;
    const hertz = pitchAt(note, time);
    let sum = air && air * breathe(hertz);
    for (const [multiple, strength] of overtones ?? []) {
      const colour = colourAt(voice, multiple, multiple * hertz, time);
      sum += strength * colour * Math.sin(multiple * phase);
    }
    phase += (TURN * hertz) / RATE;
    return sum * strengthAt(note, time);
  });
}
