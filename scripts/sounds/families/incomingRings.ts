import { CLOSE, cycle, type Family, GARDEN, PORCH } from "../score";
import {
  BASS,
  BEEP,
  BELL,
  BRUSH,
  CHIP,
  DOO,
  ELECTRIC_KEYS,
  FELT,
  GLASS,
  GLOW,
  HAZE,
  KALIMBA,
  MARIMBA,
  SPARK,
  STEEL_DRUM,
  SYNTH,
  TRILL,
  VIBES,
  WAH,
} from "../voices";

/** Someone is at the door: a little tune that ends on a question, and a rest to answer in. */
export const INCOMING_RINGS: Family = {
  loudness: -18,
  longest: 3.2,
  scores: {
    // Three friends on a street corner, in swing time: "doo, be-doo, be-doo-wah".
    "ring-in-doowop": cycle(
      2.4,
      PORCH,
      [DOO, "  F#4 - . A4 . B4 D5 - . B4 - . | . . . . . . . . . . . ."],
      [WAH, "  .   . . .  . .  .  . . .  . . | E4+A4 - - - -", 0.6],
      [BASS, " D3  . . .  . .  B3 . . .  . . | A3", 0.55],
      [FELT, " f#5 . . a5 . .  d6 . . b5 . . | E5+A5", 0.3],
      [BRUSH, ".   . . a6 . .  .  . . a6", 0.2],
    ),
    ringtone: cycle(
      2.4,
      GARDEN,
      [FELT, "D5 A5 F#5 A5 . . | D5 A5 F#5 B5 . . | . . . . . ."],
      [GLOW, "D4 - - - . .     | B3 - - -", 0.3],
    ),
    "ring-in-firefly": cycle(
      2.8,
      PORCH,
      [FELT, "A4 D5 . F#5 e5 . D5 E5 | . A5 . f#5 B5 . A5 . | . . . . . ."],
      [BASS, "D3 . . . . . A3 .      | B3 . . . . . A3", 0.5],
      [SPARK, ". . a6 . . . . .      | d6 . . . . . . e6", 0.3],
    ),
    "ring-in-glowbells": cycle(
      3.2,
      GARDEN,
      [BELL, "F#5 D5 E5 A4 . | D5 E5 A5 . . | . . . ."],
      [HAZE, "D4 - - - .     | A3 - -", 0.2],
    ),
    "ring-in-marimba": cycle(
      2.8,
      PORCH,
      [MARIMBA, "D5 a4 D5 F#5 . d5 E5 . | B4 f#4 B4 D5 . b4 E5 e5 | . . . . . ."],
      [MARIMBA, "D4 . . . A3 . . .      | B3 . . . A3", 0.7],
    ),
    "ring-in-kalimba": cycle(
      3,
      PORCH,
      [KALIMBA, "B4 f#5 D5 . a5 F#5 | A4 e5 D5 . b5 A5 | . . . . . ."],
      [KALIMBA, "B3 . . . . .       | D4", 0.6],
    ),
    "ring-in-glass": cycle(3, GARDEN, [
      GLASS,
      "D6 a5 E6 b5 F#5 . . . | B5 f#5 D6 a5 E6 . . . | . . . . . . . .",
    ]),
    "ring-in-classic": cycle(3, PORCH, [
      TRILL,
      "F#5+A5 - - - . . | F#5+A5 - - - . . | . . . . . . | . . . . . . | . . . . . .",
    ]),
    "ring-in-electro": cycle(
      2.6,
      PORCH,
      [SYNTH, "B4 . b4 D5 . b4 F#5 . | E5 . e5 D5 . e5 A5 . | . . . . . ."],
      [BASS, "B3 . . . B3 . . .      | A3 . . . A3", 0.6],
      [BRUSH, ". . b6 . . . b6 .     | . . b6 . . . b6", 0.25],
    ),
    "ring-in-chiptune": cycle(
      2.6,
      CLOSE,
      [CHIP, "D5 F#5 A5 . f#5 A5 - . | E5 A5 B5 . a5 D6 - - | . . . . . . . . | . . . ."],
      [BEEP, "D4 - . . A3 - . .      | A3 - . . D4 - -", 0.7],
    ),
    "ring-in-groove": cycle(
      2.6,
      PORCH,
      [ELECTRIC_KEYS, ". . D4+F#4+B4 . . d4+f#4+b4 . . | . E4+A4+D5 . . E4+A4+E5 . . . | . . . ."],
      [BASS, "B3 . . b3 . . F#3 A3                     | B3 . . d4 A3", 0.6],
      [BRUSH, ". . a6 . A6 . a6 .                      | . . a6 . A6", 0.25],
    ),
    "ring-in-steel": cycle(
      2.8,
      PORCH,
      [STEEL_DRUM, "F#4 . . A4 . . D5 . | B4 b4 . A4 . f#4 A4+E5 . | . . . . . ."],
      [BASS, "D3 . . A3 . . D4 .        | B3 . . . . . A3", 0.3],
    ),
    "ring-in-vibes": cycle(2.8, PORCH, [
      VIBES,
      "D4+F#4+B4 . d5 F#5 . e5 | E4+A4+E5 . . . . . | . . . .",
    ]),
    "ring-in-fmbells": cycle(2.8, GARDEN, [
      ELECTRIC_KEYS,
      "A5 e5 A4 . A5 e5 B4 . | B5 f#5 D5 E5 . . . . | . . . .",
    ]),
  },
};
