import { type Family, once, PORCH } from "../score";
import { DROP, FELT, HUM, SINKING_DROP, WHISTLE } from "../voices";

/** Heard over people's voices, so a little quieter than alerts. Each pair mirrors itself. */
export const CALLS: Family = {
  loudness: -23,
  longest: 1.6,
  scores: {
    "whistle-up": once(0.055, PORCH, [WHISTLE, "D5 . . A5>D6 - - -"]),
    "whistle-down": once(0.055, PORCH, [WHISTLE, "D6 . . A5>D5 - - -"]),
    "bubble-in": once(0.085, PORCH, [DROP, "d5 A5"]),
    "bubble-out": once(0.085, PORCH, [SINKING_DROP, "e5 A4"]),
    // The hum of waiting gives up, kindly.
    "no-answer": once(
      0.11,
      PORCH,
      [HUM, "F#4 - . E4 - . D4>B3 - - -"],
      [FELT, ". . . . . . b4", 0.3],
    ),
  },
};
