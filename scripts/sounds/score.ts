// How sounds are written down. A line is a row of steps of equal length:
//
//   D5  a note      d5  the same, softly      D5+A5  a chord      A4>D5  a slide
//   -   holds the note before it              .      a rest       |      a bar line, for the eye
import type { Voice } from "./voices";

export type Line = [voice: Voice, steps: string, gain?: number];

export interface Note {
  voice: Voice;
  /** In hertz. The two differ for a slide. */
  from: number;
  to: number;
  /** In seconds. */
  at: number;
  held: number;
  gain: number;
}

export interface Room {
  /** Seconds until the echo has gone. */
  rings: number;
  strength: number;
}

export const CLOSE: Room = { rings: 0.2, strength: 0.15 };
export const PORCH: Room = { rings: 0.6, strength: 0.35 };
export const GARDEN: Room = { rings: 1.2, strength: 0.5 };

export interface Score {
  notes: Note[];
  room: Room;
  /** The exact length of a sound that repeats, in seconds. */
  loop?: number;
}

/** Sounds that are heard in the same place, and so have to be equally loud. */
export interface Family {
  /** In decibels, as `loudnessOf` counts them. */
  loudness: number;
  /** In seconds. */
  longest: number;
  /** By the name of the file. */
  scores: Record<string, Score>;
}

/** D major pentatonic. Every sound keeps to it, so that any two may ring together. */
const SEMITONES_FROM_A = new Map(Object.entries({ D: -7, E: -5, "F#": -3, A: 0, B: 2 }));
const SOFTLY = 0.5;
/** No hand strikes the notes of a chord at quite the same moment. */
const SPREAD_SECONDS = 0.009;

function hertz(pitch: string): number {
  const [, name = "", octave] = /^(.+)([2-7])$/.exec(pitch.toUpperCase()) ?? [];
  const semitones = SEMITONES_FROM_A.get(name);
  if (semitones === undefined) throw new Error(`"${pitch}" is no note of our key`);
  return 440 * 2 ** (Number(octave) - 4 + semitones / 12);
}

const stepsOf = (line: Line) => line[1].split(" ").filter((step) => step !== "" && step !== "|");

function notesOf(line: Line, stepSeconds: number): Note[] {
  const [voice, , gain = 1] = line;
  return stepsOf(line).flatMap((step, index, steps) => {
    if (step === "." || step === "-") return [];
    let length = 1;
    while (steps[index + length] === "-") length += 1;

    return step.split("+").map((note, place, chord) => {
      const [from = "", to = from] = note.split(">");
      return {
        voice,
        from: hertz(from),
        to: hertz(to),
        at: index * stepSeconds + place * SPREAD_SECONDS,
        held: length * stepSeconds,
        gain: (gain * (note === note.toLowerCase() ? SOFTLY : 1)) / Math.sqrt(chord.length),
      };
    });
  });
}

/** A sound that is played once, and lasts until it has died away. */
export const once = (stepSeconds: number, room: Room, ...lines: Line[]): Score => ({
  notes: lines.flatMap((line) => notesOf(line, stepSeconds)),
  room,
});

/** A sound that repeats. The steps of its first line, rests included, fill the loop. */
export const cycle = (loop: number, room: Room, first: Line, ...others: Line[]): Score => ({
  ...once(loop / stepsOf(first).length, room, first, ...others),
  loop,
});
