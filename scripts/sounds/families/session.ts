import { type Family, GARDEN, once, PORCH } from "../score";
import {
  CHIP,
  ELECTRIC_KEYS,
  FELT,
  GLASS,
  GLOW,
  HAZE,
  HUM,
  LONG_HUM,
  SHIMMER,
  WIND,
} from "../voices";

/** Arriving rises, leaving falls. Quitting waits for the goodbye, so that stays short. */
export const SESSION: Family = {
  loudness: -21,
  longest: 2.2,
  scores: {
    // Wings, then the firefly is up.
    "login-duskwing": once(
      0.1,
      GARDEN,
      [FELT, "A4 D5 E5 . A5"],
      [HAZE, "D4 - - - - - - -", 0.22],
      [HAZE, ". . . F#4 - - - -", 0.18],
      [SHIMMER, ". . . . D6 - -", 0.08],
    ),
    "login-low-glow": once(0.16, GARDEN, [HAZE, "D3+A3 - - - -"], [GLOW, ". D4 E4 F#4 - -", 0.7]),
    // Two syllables, like the name.
    "login-nimbro-hum": once(
      0.1,
      PORCH,
      [HUM, "A3 - . D4 - - - -"],
      [LONG_HUM, ". . . F#4 - - -", 0.45],
    ),
    "login-nimbro-chord": once(0.1, PORCH, [CHIP, "A4", 0.45], [ELECTRIC_KEYS, ". . D4+F#4+A4+D5"]),
    "login-dawn-hum": once(
      0.2,
      GARDEN,
      [LONG_HUM, "D4 - E4>A4 - -"],
      [LONG_HUM, ". A3 - - -", 0.5],
      [GLASS, ". . . . e6", 0.25],
    ),
    "logoff-goodbye-soft": once(0.11, PORCH, [FELT, "F#5 . D5"], [GLOW, ". . D4+A4 - -", 0.3]),
    "logoff-hush-hum": once(0.13, PORCH, [LONG_HUM, "F#4>D4 - - -"], [WIND, "A6>A5 - -", 0.12]),
  },
};
