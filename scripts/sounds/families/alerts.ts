import { type Family, GARDEN, once, PORCH } from "../score";
import {
  BEEP,
  BELL,
  DROP,
  FELT,
  GLASS,
  GLOW,
  HARP,
  HAZE,
  KALIMBA,
  MARIMBA,
  MUSIC_BOX,
  SHIMMER,
  SPARK,
  VIBES,
  WHOOSH,
  WIND,
  WOOD,
} from "../voices";

/** Things of the garden and the night sky. Each has an instrument or a shape of its own. */
export const ALERTS: Family = {
  loudness: -20,
  longest: 2,
  scores: {
    message: once(0.11, PORCH, [BELL, "A5 D6"], [FELT, "D5", 0.4]),
    // The app's name as a tune: short, short, long.
    login: once(0.1, PORCH, [FELT, "D5 F#5 . A5"], [GLOW, ". . . D4+A4 -", 0.4]),
    goodnight: once(0.17, GARDEN, [MUSIC_BOX, "A5 F#5 . D5"], [GLOW, ". . . D4 -", 0.3]),
    "glow-on": once(0.09, PORCH, [GLOW, "D4>D5 - -"], [GLOW, ". . A5", 0.35]),
    "glow-off": once(0.09, PORCH, [GLOW, "D5>D4 - -"], [GLOW, "A5", 0.3]),
    "blink-in": once(0.045, PORCH, [BEEP, "B5 . E6"]),
    "blink-out": once(0.045, PORCH, [BEEP, "B5 . E5"]),
    "spark-trail": once(0.055, GARDEN, [SPARK, "D5 A5 D6 E6 f#6 . a6"]),
    dewdrop: once(0.16, GARDEN, [DROP, "D6"], [DROP, ". a6", 0.3]),
    starfall: once(0.075, GARDEN, [GLASS, "f#6 e6 D6 B5 A5 F#5"]),
    // It bounces, sooner and softer each time.
    pebble: once(0.035, PORCH, [WOOD, "A5 . . . . B5 . . b5 . d6"]),
    pluck: once(0.1, PORCH, [HARP, "D4+A4+F#5"]),
    fade: once(0.19, GARDEN, [FELT, "B4+F#5 b4+f#5"], [FELT, ". . B4+F#5 b4+f#5", 0.22]),
    comet: once(0.08, GARDEN, [SHIMMER, "E6>A5 - - -"], [WHOOSH, "A6>A5 - - -", 0.3]),
    "low-comet": once(0.1, GARDEN, [SHIMMER, "E5>A3 - - -"], [WHOOSH, "A5>A4 - - -", 0.3]),
    "twin-stars": once(0.2, GARDEN, [GLASS, "B5 B5"], [GLASS, ". F#6", 0.3]),
    // Five points, joined by leaps.
    constellation: once(0.115, GARDEN, [KALIMBA, "D5 B5 F#5 D6 A5"]),
    nebula: once(0.12, GARDEN, [HAZE, "B3+F#4+D5+E5 - -"], [GLASS, ". . b5", 0.4]),
    "starlight-ping": once(0.1, GARDEN, [GLASS, "E6"], [FELT, "A5", 0.25]),
    moonrise: once(0.17, GARDEN, [GLOW, "A3 E4 A4 E5 -"]),
    "hollow-wood": once(0.12, PORCH, [WOOD, "A4 D5"], [MARIMBA, ". d4", 0.5]),
    // A gust, and the wind chimes that it stirs.
    "night-breeze": once(0.09, GARDEN, [WIND, "A4>E5 - - -", 0.45], [GLASS, ". . e5 B5 . a5"]),
    ember: once(0.06, PORCH, [GLOW, "F#4+B4 - - -"], [SPARK, ". b5 . . f#6 d6 . . b5", 0.6]),
    orbit: once(0.07, GARDEN, [VIBES, "A4 D5 E5 D5 a4 d5 e5 d5"]),
    stardust: once(0.04, GARDEN, [SPARK, "A6 E6 B6 . F#6 a6 . d6 b6 . . e6 . . a6"]),
    aurora: once(
      0.13,
      GARDEN,
      [HAZE, "A4>B4 - - -"],
      [SHIMMER, ". E5>F#5 - - -", 0.6],
      [HAZE, ". . D6 -", 0.25],
    ),
    "sky-lantern": once(0.15, GARDEN, [FELT, "F#4+B4"], [GLOW, ". E5>F#5 -", 0.45]),
    // One call into the dark, and an answer from far away.
    "deep-space": once(0.2, GARDEN, [VIBES, "B3+F#4"], [HAZE, "B3 -", 0.3], [GLASS, ". . b5", 0.3]),
  },
};
