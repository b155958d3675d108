import { CLOSE, type Family, once, PORCH } from "../score";
import { BEEP, BRUSH, DROP, GLOW, PUFF, SPARK, TAP, WHISTLE, WHOOSH, WIND } from "../voices";

/** Something light leaves the hand. Barely there, since it answers one's own key. */
export const SENT: Family = {
  loudness: -27,
  longest: 0.8,
  scores: {
    "sent-whoosh": once(0.06, CLOSE, [WHOOSH, "A4>A6 - -"]),
    "sent-flick": once(0.035, CLOSE, [BRUSH, "D6>D7"], [SPARK, ". A5>E6", 0.5]),
    "sent-lift": once(0.06, CLOSE, [BEEP, "A4>E5 -"], [WHOOSH, "A5>E6", 0.2]),
    "sent-puff": once(0.1, CLOSE, [PUFF, "E5>A4"]),
    "sent-send-off": once(0.05, PORCH, [SPARK, "D5 F#5 A5"], [WHOOSH, ". D6>A6 -", 0.15]),
    "sent-float": once(0.08, PORCH, [GLOW, "E5>F#5+B5 -"]),
    // Up, and gliding down again.
    "sent-paper-plane": once(
      0.07,
      CLOSE,
      [BRUSH, "f#6"],
      [WHOOSH, "B5>F#6 - F#6>D6 -", 0.3],
      [WHISTLE, "A5>E6 - E6>B5 -", 0.25],
    ),
    // A flat stone over water.
    "sent-skip": once(0.035, CLOSE, [DROP, "E5 . . a5 . b5"]),
    "sent-breeze": once(0.09, CLOSE, [WIND, "A4>E5 . . a5>e5"]),
    "sent-hop": once(0.07, CLOSE, [TAP, "A4"], [DROP, ". D5"]),
  },
};
