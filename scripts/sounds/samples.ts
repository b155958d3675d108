export const RATE = 48_000;

export type Samples = Float32Array<ArrayBuffer>;

export const countOf = (seconds: number) => Math.round(seconds * RATE);

export const peakOf = (samples: Samples) =>
  samples.reduce((most, sample) => Math.max(most, Math.abs(sample)), 0);

export const decibels = (strength: number) => 20 * Math.log10(strength);

/** From 0 to 1 without a corner at either end: corners are heard as clicks. */
export const ease = (progress: number) =>
  Math.sin((Math.PI / 2) * Math.min(1, Math.max(0, progress))) ** 2;

/** The same curve for all that dies away: a thousandth is left after `rings` seconds. */
export const dyingAway = (seconds: number, rings: number) => Math.exp((-6.9 * seconds) / rings);

/** A filter with a memory: it is given one sample after the other, and its pitch may move. */
export function makeFilter(focus = Math.SQRT1_2) {
  let [bandMemory, lowMemory] = [0, 0];
  return (sample: number, hertz: number) => {
    const step = Math.tan((Math.PI * hertz) / RATE);
    const high =
      (sample - (1 / focus + step) * bandMemory - lowMemory) / (1 + step / focus + step * step);
    const band = step * high + bandMemory;
    const low = step * band + lowMemory;
    bandMemory = band + step * high;
    lowMemory = low + step * band;
    return { low, band: band / focus, high };
  };
}
