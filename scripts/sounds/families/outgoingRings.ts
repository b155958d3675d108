import { CLOSE, cycle, type Family, GARDEN, PORCH } from "../score";
import {
  BEEP,
  CHIP,
  FELT,
  GLASS,
  GLOW,
  HARP,
  HAZE,
  HUM,
  KALIMBA,
  MARIMBA,
  MUSIC_BOX,
  SHIMMER,
  STEEL_DRUM,
  SYNTH,
  VIBES,
  WIND,
} from "../voices";

/** Waiting, close to the ear: calmer, lower and emptier than the ring at the other end. */
export const OUTGOING_RINGS: Family = {
  loudness: -24,
  longest: 6,
  scores: {
    "ring-out-hum": cycle(
      2,
      PORCH,
      [HUM, "A4 - - . . A4 - - - . | . . . . . . . . . ."],
      [HUM, "D4 - - . . F#4 - - -", 0.7],
    ),
    outgoing: cycle(
      2.6,
      PORCH,
      [FELT, "D5 F#5 . A5 . . f#5 e5 | . . . . . . . ."],
      [GLOW, "D4 - - - - . A3 -", 0.3],
    ),
    "ring-out-synth-arp": cycle(4, GARDEN, [
      SYNTH,
      "D4 a4 D5 f#5 E5 d5 A4 f#4 | B3 f#4 B4 d5 E5 d5 B4 a4 | . . . . . . . .",
    ]),
    "ring-out-lantern": cycle(3, GARDEN, [GLOW, "F#4+B4 - . A4+D5 - - | . . . . . ."]),
    "ring-out-firefly": cycle(
      2.8,
      GARDEN,
      [FELT, "A4 . D5 . . . . . | . . . . . . . ."],
      [SHIMMER, ". . . . a5 -", 0.3],
    ),
    "ring-out-marimba": cycle(3, PORCH, [MARIMBA, "D4 a4 F#4 . D4 b4 A4 . | . . . . . . . ."]),
    "ring-out-glass": cycle(3.2, GARDEN, [GLASS, "A5 . e5 . b5 | . . . . ."]),
    // In, and out.
    "ring-out-breathe": cycle(
      3.4,
      GARDEN,
      [HAZE, "E4+A4 - - . . D4+F#4 - - . . . . . ."],
      [WIND, "A4>E5 - - . . E5>A4 - -", 0.25],
    ),
    "ring-out-kalimba": cycle(3, PORCH, [KALIMBA, "D4 . A4 b4 . F#4 | . . . . . ."]),
    "ring-out-evening": cycle(
      6,
      GARDEN,
      [HARP, "D4 a4 F#5 . e5 d5 | B3 f#4 D5 . b4 a4 | A3 e4 B4 . . . | . ."],
      [HAZE, "A3 - - - - .      | F#4 - - - - .     | E4 - -", 0.15],
    ),
    "ring-out-pixel": cycle(2.24, CLOSE, [
      CHIP,
      "D4 A4 D5 . d5 . E4 B4 | E5 . e5 . . . . . | . . . .",
    ]),
    "ring-out-vibes": cycle(5, PORCH, [
      VIBES,
      "D4+F#4+A4 . . e5 d5 . | B3+E4+A4 . . b4 . . | . . . .",
    ]),
    "ring-out-musicbox": cycle(
      3.2,
      GARDEN,
      [MUSIC_BOX, "F#5 a5 D6 | B5 a5 f#5 | E5 . . | . . ."],
      [MUSIC_BOX, "D5 . .    | B4 . .    | A4", 0.5],
    ),
    "ring-out-nightdrive": cycle(
      4,
      GARDEN,
      [SYNTH, "B3 b3 B3 b3 B3 b3 D4 d4 | A3 a3 A3 a3 . . . . | . ."],
      [HAZE, "D4+F#4 - - - - - - .     | E4+A4 - - -", 0.25],
    ),
    "ring-out-steel": cycle(3.04, PORCH, [STEEL_DRUM, "A4 . . F#4 . . D4+A4 . | . . . . . . . ."]),
    "ring-out-digital": cycle(3, PORCH, [
      BEEP,
      "E5 . E5 . A5 - . . | e5 . e5 . b5 - . . | . . . . . . . . | . . . . . . . .",
    ]),
  },
};
