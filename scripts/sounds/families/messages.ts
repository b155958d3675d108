import { CLOSE, type Family, once, PORCH } from "../score";
import {
  BELL,
  CLEAR_HUM,
  DROP,
  FELT,
  FLUTE,
  GLASS,
  GLOW,
  HARP,
  HUM,
  MARIMBA,
  TAP,
  WAH,
} from "../voices";
import { ALERTS } from "./alerts";

/** Heard a hundred times a day: a friend who wants a word, never an alarm. */
export const MESSAGES: Family = {
  // Some alerts are offered for messages too.
  loudness: ALERTS.loudness,
  longest: 1.2,
  scores: {
    "msg-mmhm": once(0.055, CLOSE, [CLEAR_HUM, "D4 - . . F#4 - -"], [FELT, ". . . . f#5", 0.3]),
    "msg-mmhm-q": once(0.055, CLOSE, [HUM, "E4 . . D4>B4 - - - -"]),
    "msg-hey-hum": once(0.07, PORCH, [WAH, "B4>F#4 - - -"]),
    "msg-nudge": once(0.1, CLOSE, [MARIMBA, "A4"], [TAP, "D4", 0.6]),
    "msg-double-nudge": once(0.12, CLOSE, [MARIMBA, "B4 B4"], [TAP, "E4 E4", 0.6]),
    "msg-star-nudge": once(0.1, PORCH, [TAP, "F#4"], [GLASS, ". D6+A6", 0.5]),
    "msg-tap-shoulder": once(0.105, CLOSE, [TAP, "E4 e4 F#4"]),
    "msg-bright-glow": once(0.06, PORCH, [BELL, "F#5+A5+D6"], [GLOW, "D5 -", 0.4]),
    // The falling third with which people call one another across a garden.
    "msg-call-out": once(0.08, PORCH, [FLUTE, "A5 - . F#5 - -"]),
    "msg-lantern-up": once(0.075, PORCH, [HARP, "A4 B4 E5"], [GLOW, ". . E5>A5 -", 0.4]),
    "msg-ripple": once(0.075, PORCH, [DROP, "A5 E5 a5 e5"], [DROP, ". . . . a5 e5", 0.4]),
  },
};
