import { FELT, HUM, type Note } from "./synth";

/** Arriving rises, leaving falls. Quitting waits for the goodbye, so that stays short. */
export const SESSION_SOUNDS: Record<string, Note[]> = {
  "login-duskwing": [
    [HUM, "D4", 0, 1.7, 0.5],
    [FELT, "A4", 0, 0.9, 0.8],
    [FELT, "D5", 0.11, 0.9, 0.8],
    [FELT, "E5", 0.22, 0.9, 0.7],
    [FELT, "A5", 0.4, 1.3, 0.6],
    [HUM, "F#4", 0.4, 1.3, 0.35],
  ],
  "login-low-glow": [
    [HUM, "D3", 0, 1.8, 0.7],
    [HUM, "A3", 0.14, 1.6, 0.7],
    [HUM, "F#4", 0.32, 1.5, 0.6],
  ],
  "login-nimbro-chord": [
    [FELT, "A4", 0, 0.35, 0.9],
    [FELT, "D4", 0.2, 1.2, 0.5],
    [FELT, "F#4", 0.21, 1.2, 0.4],
    [FELT, "D5", 0.22, 1.2, 0.7],
  ],
  "logoff-goodbye-soft": [
    [FELT, "F#5", 0, 0.6, 0.6],
    [FELT, "D5", 0.2, 0.9, 0.7],
    [HUM, "D4", 0.2, 0.9, 0.4],
  ],
  "logoff-hush-hum": [
    [HUM, "A3", 0, 0.55, 0.8],
    [HUM, "F#3", 0.28, 0.9, 0.8],
  ],
};
