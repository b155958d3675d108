export const RATE = 48_000;

export type Samples = Float32Array<ArrayBuffer>;

export interface Voice {
  /** Seconds until a note is at its loudest. */
  attack: number;
  /** Each as a multiple of the pitch and a strength; the higher ones die away sooner. */
  partials: [multiple: number, strength: number][];
}

/** A small wooden bar, struck with felt. */
export const FELT: Voice = {
  attack: 0.008,
  partials: [
    [1, 1],
    [2, 0.16],
    [4, 0.07],
  ],
};

/** Closed lips. The second root, a hair sharp, makes it breathe. */
export const HUM: Voice = {
  attack: 0.09,
  partials: [
    [1, 1],
    [1.003, 0.4],
    [2, 0.3],
    [3, 0.08],
  ],
};

/** D major pentatonic. Every sound keeps to it, so that any two may ring together. */
const SEMITONES_FROM_A = { D: -7, E: -5, "F#": -3, A: 0, B: 2 };
type Pitch = `${keyof typeof SEMITONES_FROM_A}${3 | 4 | 5 | 6}`;

export type Note = [voice: Voice, pitch: Pitch, at: number, seconds: number, gain: number];

function hertz(pitch: Pitch): number {
  const name = pitch.slice(0, -1) as keyof typeof SEMITONES_FROM_A;
  return 440 * 2 ** (Number(pitch.slice(-1)) - 4 + SEMITONES_FROM_A[name] / 12);
}

function sampleOf([voice, pitch, at, seconds, gain]: Note, now: number): number {
  const time = now - at;
  if (time < 0 || time >= seconds) return 0;
  const age = time / seconds;
  // Rises from silence and sinks back to it, so neither end clicks.
  const shape = Math.sin((Math.PI / 2) * Math.min(1, time / voice.attack)) ** 2 * (1 - age) ** 2;
  const phase = 2 * Math.PI * hertz(pitch) * time;
  let sum = 0;
  for (const [multiple, strength] of voice.partials) {
    sum += strength * Math.exp(-2 * multiple * age) * Math.sin(multiple * phase);
  }
  return gain * shape * sum;
}

/** The notes together, with their loudest moment at `peak`. */
export function render(notes: Note[], peak: number): Samples {
  const seconds = Math.max(...notes.map(([, , at, length]) => at + length));
  const samples = Float32Array.from({ length: Math.ceil(seconds * RATE) }, (_, index) =>
    notes.reduce((sum, note) => sum + sampleOf(note, index / RATE), 0),
  );
  const loudest = samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);
  return samples.map((sample) => (sample * peak) / loudest);
}
