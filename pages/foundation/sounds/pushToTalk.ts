import { soundFile } from "./files";
import { bufferOf, playDecoded } from "./output";
import { overallGain, soundsAllowed } from "./rules";

const pair = (name: string, label: string) => ({
  label,
  down: soundFile(`ptt-${name}-down`),
  up: soundFile(`ptt-${name}-up`),
});

/** For pressing the push-to-talk key and for letting it go, in the order in which they are offered. */
export const PTT_SOUNDS = {
  firefly: pair("firefly", "Rizedez"),
  blink: pair("blink", "Blink"),
  pluck: pair("pluck", "Pluck"),
  bell: pair("bell", "Bell"),
  glass: pair("glass", "Glass"),
  radio: pair("radio", "Radio"),
  tap: pair("tap", "Tap"),
  spark: pair("spark", "Spark"),
};

export type PttSound = keyof typeof PTT_SOUNDS;

export const isPttSound = (value: unknown): value is PttSound =>
  typeof value === "string" && Object.hasOwn(PTT_SOUNDS, value);

export function playPtt(name: PttSound | "none", which: "down" | "up", preview = false): void {
  if (name === "none" || !(preview || soundsAllowed()) || overallGain() === 0) return;
  playDecoded(PTT_SOUNDS[name][which], overallGain());
}

/** So that the first press sounds as promptly as all later ones. */
export function preloadPtt(name: PttSound | "none"): void {
  if (name === "none") return;
  void bufferOf(PTT_SOUNDS[name].down);
  void bufferOf(PTT_SOUNDS[name].up);
}
