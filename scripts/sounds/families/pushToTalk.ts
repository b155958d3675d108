import { CLOSE, type Family, once } from "../score";
import { BEEP, BELL, BRUSH, CHIP, FELT, GLASS, HARP, SPARK, TAP, type Voice } from "../voices";

/** Stopped by a hand, so that it is gone before the first word. */
const damped = (voice: Voice): Voice => ({ ...voice, rings: 0.32 });

/** Heard at every sentence: tiny, up for the press and down for the release. */
export const PUSH_TO_TALK: Family = {
  loudness: -27,
  longest: 0.5,
  scores: {
    "ptt-firefly-down": once(0.045, CLOSE, [damped(FELT), "D5 A5"]),
    "ptt-firefly-up": once(0.045, CLOSE, [damped(FELT), "a5 D5"]),
    "ptt-blink-down": once(0.03, CLOSE, [BEEP, "B5"]),
    "ptt-blink-up": once(0.03, CLOSE, [BEEP, "E5"]),
    "ptt-pluck-down": once(0.05, CLOSE, [damped(HARP), "F#5"]),
    "ptt-pluck-up": once(0.05, CLOSE, [damped(HARP), "F#4"]),
    "ptt-bell-down": once(0.05, CLOSE, [damped(BELL), "F#5+A5"]),
    "ptt-bell-up": once(0.05, CLOSE, [damped(BELL), "B4+D5"]),
    "ptt-glass-down": once(0.05, CLOSE, [damped(GLASS), "F#6"]),
    "ptt-glass-up": once(0.05, CLOSE, [damped(GLASS), "D6"]),
    // The channel opens with a hiss, and closes with one.
    "ptt-radio-down": once(0.035, CLOSE, [BRUSH, "F#6"], [CHIP, ". A5", 0.5]),
    "ptt-radio-up": once(0.035, CLOSE, [CHIP, "E5", 0.5], [BRUSH, ". . E6"]),
    "ptt-tap-down": once(0.05, CLOSE, [TAP, "B4"]),
    "ptt-tap-up": once(0.05, CLOSE, [TAP, "E4"]),
    "ptt-spark-down": once(0.025, CLOSE, [SPARK, "d6 e6 A6"]),
    "ptt-spark-up": once(0.025, CLOSE, [SPARK, "e6 d6 A5"]),
  },
};
