// The instruments. All times are in seconds.

/** A multiple of the pitch, and how strong it is. */
type Overtone = [multiple: number, strength: number];

export interface Voice {
  /** How long a note takes to reach its loudest. */
  attack: number;
  /** A struck note dies away by itself in this time, and its overtones sooner. */
  rings?: number;
  /** Any other is held for its steps, and then takes this long to fade. */
  release?: number;
  overtones?: Overtone[];
  /** Air around the pitch. The higher its focus, the more it whistles. */
  breath?: [strength: number, focus: number];
  /** The note starts off pitch and finds it. */
  scoop?: [semitones: number, seconds: number];
  vibrato?: [hertz: number, semitones: number];
  tremolo?: [hertz: number, depth: number];
  /** A mouth that opens or closes: overtones near it ring out, those above it are dulled. */
  mouth?: [fromHertz: number, toHertz: number, seconds: number];
}

/** Whole multiples of the pitch, from the first on. */
const harmonics = (...strengths: number[]): Overtone[] =>
  strengths.map((strength, index) => [index + 1, strength]);

/** The multiples that a bar, a tine or a bell has of its own, with their strengths. */
const modes = (strengths: Record<number, number>): Overtone[] =>
  Object.entries(strengths).map(([multiple, strength]) => [Number(multiple), strength]);

const THROAT = harmonics(1, 0.55, 0.36, 0.24, 0.16, 0.11, 0.07, 0.04);

// Struck and plucked

/** A small wooden bar, struck with felt: the app's own voice. */
export const FELT: Voice = { attack: 0.008, rings: 1, overtones: harmonics(1, 0.2, 0, 0.08) };
export const MARIMBA: Voice = {
  attack: 0.004,
  rings: 0.65,
  overtones: modes({ 1: 1, 4: 0.32, 9.2: 0.05 }),
};
export const KALIMBA: Voice = {
  attack: 0.003,
  rings: 0.95,
  overtones: modes({ 1: 1, 2: 0.07, 5.9: 0.18 }),
  scoop: [0.3, 0.02],
};
export const HARP: Voice = {
  attack: 0.004,
  rings: 0.8,
  overtones: harmonics(1, 0.55, 0.32, 0.14, 0.09, 0.04),
};
export const BELL: Voice = {
  attack: 0.005,
  rings: 1.3,
  overtones: modes({ 1: 1, 1.003: 0.25, 2: 0.35, 3: 0.14, 4.2: 0.07 }),
};
export const GLASS: Voice = {
  attack: 0.004,
  rings: 1.1,
  overtones: modes({ 1: 1, 1.005: 0.35, 2.32: 0.13, 4.25: 0.03 }),
};
export const MUSIC_BOX: Voice = {
  attack: 0.003,
  rings: 0.9,
  overtones: modes({ 1: 1, 3: 0.1, 6.27: 0.07 }),
};
export const VIBES: Voice = {
  attack: 0.006,
  rings: 1.9,
  overtones: modes({ 1: 1, 4: 0.2 }),
  tremolo: [5.2, 0.4],
};
export const STEEL_DRUM: Voice = {
  attack: 0.011,
  rings: 0.75,
  overtones: modes({ 1: 1, 2.006: 0.8, 3.01: 0.35, 4.03: 0.12 }),
  scoop: [0.35, 0.03],
};
export const ELECTRIC_KEYS: Voice = {
  attack: 0.004,
  rings: 1.1,
  overtones: modes({ 1: 1, 2: 0.3, 2.5: 0.22, 4.5: 0.12, 7: 0.04 }),
};
export const SYNTH: Voice = {
  attack: 0.005,
  rings: 0.55,
  overtones: THROAT,
  mouth: [2200, 600, 0.09],
};
export const BASS: Voice = { attack: 0.012, rings: 0.7, overtones: harmonics(1, 0.6, 0.25, 0.1) };
/** A hollow log. */
export const WOOD: Voice = {
  attack: 0.003,
  rings: 0.24,
  overtones: modes({ 1: 1, 1.5: 0.25, 2.76: 0.35, 5.4: 0.08 }),
  breath: [0.12, 2],
};
/** A fingertip on a sleeve. */
export const TAP: Voice = {
  attack: 0.004,
  rings: 0.17,
  overtones: harmonics(1, 0.35, 0.1),
  scoop: [5, 0.012],
};
export const SPARK: Voice = { attack: 0.003, rings: 0.28, overtones: harmonics(1, 0.08) };
/** Water: the pitch of a bubble climbs as it nears the surface. */
export const DROP: Voice = {
  attack: 0.005,
  rings: 0.34,
  overtones: harmonics(1, 0.06),
  scoop: [-9, 0.02],
};
/** The same bubble, on its way down. */
export const SINKING_DROP: Voice = { ...DROP, scoop: [7, 0.024] };
/** Of a tower: it hums an octave below its pitch, long after the stroke. */
export const TOLL: Voice = {
  attack: 0.006,
  rings: 4.2,
  overtones: modes({
    0.5: 0.4,
    1: 1,
    1.004: 0.3,
    1.19: 0.5,
    1.5: 0.25,
    2: 0.7,
    2.51: 0.25,
    3.01: 0.2,
  }),
};
/** None of what a great sheet of bronze rings in is in tune with the rest. */
export const GONG: Voice = {
  attack: 0.05,
  rings: 5,
  overtones: modes({
    1: 1,
    1.006: 0.6,
    1.47: 0.5,
    1.74: 0.4,
    2.09: 0.55,
    2.1: 0.35,
    2.56: 0.35,
    3.24: 0.3,
    3.92: 0.22,
    5.1: 0.14,
  }),
  tremolo: [2.6, 0.25],
};
/** Hide over a barrel. */
export const DRUM: Voice = {
  attack: 0.01,
  rings: 1,
  overtones: modes({ 1: 1, 1.59: 0.36, 2.14: 0.2, 2.65: 0.1 }),
  breath: [0.04, 1.2],
  scoop: [3, 0.04],
};
/** A heart, as one hears one's own. */
export const HEART: Voice = {
  attack: 0.028,
  rings: 0.34,
  overtones: harmonics(1, 0.4, 0.14, 0.05),
  scoop: [3, 0.03],
};
export const COIN: Voice = {
  attack: 0.002,
  rings: 0.3,
  overtones: modes({ 1: 1, 1.01: 0.5, 1.58: 0.35, 2.76: 0.12 }),
};
/** Knuckles on oak. */
export const KNOCK: Voice = {
  attack: 0.007,
  rings: 0.42,
  overtones: modes({ 1: 1, 1.52: 0.3, 2.33: 0.25, 3.7: 0.12 }),
  breath: [0.06, 1.4],
  scoop: [2, 0.012],
};

// Sung and blown

/** Closed lips. */
export const HUM: Voice = {
  attack: 0.035,
  release: 0.11,
  overtones: harmonics(1, 0.42, 0.16, 0.05, 0.035, 0.025, 0.012),
  scoop: [-0.8, 0.04],
  vibrato: [5.2, 0.1],
};
/** The same with more of the nose in it, so that it carries over voices and games. */
export const CLEAR_HUM: Voice = {
  ...HUM,
  overtones: harmonics(1, 0.75, 0.4, 0.16, 0.08, 0.04, 0.02),
};
export const LONG_HUM: Voice = { ...HUM, attack: 0.12, release: 0.45 };
export const DOO: Voice = {
  attack: 0.018,
  release: 0.07,
  overtones: THROAT,
  scoop: [-0.6, 0.025],
  vibrato: [5.5, 0.1],
  mouth: [1100, 430, 0.03],
};
export const WAH: Voice = { ...DOO, attack: 0.04, release: 0.1, mouth: [350, 1050, 0.09] };
export const WHISTLE: Voice = {
  attack: 0.025,
  release: 0.09,
  overtones: harmonics(1, 0.03),
  breath: [0.07, 9],
  vibrato: [6, 0.13],
};
export const FLUTE: Voice = {
  attack: 0.04,
  release: 0.16,
  overtones: harmonics(1, 0.2, 0.1),
  breath: [0.09, 5],
  vibrato: [5, 0.08],
};

// Light

/** A firefly lighting up. */
export const GLOW: Voice = { attack: 0.07, release: 0.3, overtones: harmonics(1, 0.14, 0.04) };
/** Slow and wide: each overtone has a twin, a hair sharp, that makes it drift. */
export const HAZE: Voice = {
  attack: 0.28,
  release: 0.55,
  overtones: modes({ 1: 1, 1.004: 0.35, 2: 0.3, 2.006: 0.15, 3: 0.1, 4: 0.03 }),
};
export const SHIMMER: Voice = { ...GLOW, release: 0.4, tremolo: [11, 0.55] };
export const BEEP: Voice = { attack: 0.008, release: 0.04, overtones: harmonics(1, 0.1) };
/** An old game console, with its corners filed off. */
export const CHIP: Voice = {
  attack: 0.005,
  release: 0.03,
  overtones: harmonics(1, 0, 0.28, 0, 0.1, 0, 0.03),
};
/** The clapper of an old telephone. */
export const TRILL: Voice = {
  attack: 0.02,
  release: 0.16,
  overtones: harmonics(1, 0.2, 0.06),
  tremolo: [15, 0.8],
};

// Air alone

export const WIND: Voice = { attack: 0.2, release: 0.3, breath: [1, 3] };
export const WHOOSH: Voice = { attack: 0.09, release: 0.12, breath: [1, 1.6] };
export const PUFF: Voice = { attack: 0.012, rings: 0.3, breath: [1, 1.2] };
export const BRUSH: Voice = { attack: 0.005, rings: 0.12, breath: [1, 1.5] };
/** Far thunder, and the crack before it. */
export const RUMBLE: Voice = { attack: 0.12, release: 0.5, breath: [1, 1.6] };
export const CRACK: Voice = { attack: 0.003, rings: 0.4, breath: [1, 1] };
