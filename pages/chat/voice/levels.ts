// Loudness: of a moment for the meter, and of a whole recording for its waveform.

export const VOICE_BARS = 48;
/** Speech is far quieter than the loudest that a microphone can give. */
const GAIN = 4;
/** Keeps the hiss of a silent room from being stretched to full height. */
const QUIETEST_TOP = 0.02;

/** From 0 to 1. */
export function levelOf(samples: Float32Array): number {
  const squares = samples.reduce((sum, sample) => sum + sample * sample, 0);
  return Math.min(1, GAIN * Math.sqrt(squares / samples.length));
}

/** The loudest level of each stretch, as whole numbers up to 100. */
export function toPeaks(levels: readonly number[], bars = VOICE_BARS): number[] {
  if (levels.length === 0) return [0];
  const count = Math.min(bars, levels.length);
  const edge = (bar: number) => Math.floor((bar * levels.length) / count);
  const peaks = Array.from({ length: count }, (_, bar) =>
    Math.max(...levels.slice(edge(bar), edge(bar + 1))),
  );
  const top = Math.max(QUIETEST_TOP, ...peaks);
  return peaks.map((peak) => Math.round((peak / top) * 100));
}
