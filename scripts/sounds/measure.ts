// What can be told about a sound without ears. Levels are in decibels below full scale.
import { countOf, decibels, makeFilter, peakOf, RATE, type Samples } from "./samples";
import type { Family } from "./score";

/** The ear adds up what it hears for about this long. */
const EAR_SECONDS = 0.2;
const BREATH_SECONDS = 0.15;

const energyOf = (samples: Samples) => samples.reduce((sum, sample) => sum + sample ** 2, 0);
const levelOf = (samples: Samples) => decibels(Math.sqrt(energyOf(samples) / samples.length));

function filtered(samples: Samples, keep: "low" | "high", hertz: number): Samples {
  const [first, second] = [makeFilter(), makeFilter()];
  return samples.map((sample) => second(first(sample, hertz)[keep], hertz)[keep]);
}

/** The level of the loudest moment. Lows count less and highs more, as from a small speaker. */
export function loudnessOf(samples: Samples): number {
  const presence = makeFilter();
  const heard = filtered(samples, "high", 140).map((sample) => {
    const { band, high } = presence(sample, 1500);
    return sample + 0.26 * band + 0.58 * high;
  });
  const span = countOf(EAR_SECONDS);
  let [energy, most] = [0, 0];
  heard.forEach((sample, index) => {
    energy += sample ** 2 - (heard[index - span] ?? 0) ** 2;
    most = Math.max(most, energy);
  });
  return decibels(Math.sqrt(most / span));
}

/**
 * The hardest jump, those out of and into silence included. Taking differences over and over
 * wipes out all that is smooth, and leaves about a seventh of a jump.
 */
function jumpOf(samples: Samples): number {
  const rounds = 10;
  const rest = new Float32Array(samples.length + rounds);
  rest.set(samples);
  for (let round = 0; round < rounds; round += 1) {
    for (let index = rest.length - 1; index >= 0; index -= 1) {
      rest[index] = ((rest[index] ?? 0) - (rest[index - 1] ?? 0)) / 2;
    }
  }
  return decibels(peakOf(rest) * 7);
}

/** How a sound falls short: a line for each fault, none for a good one. */
export function faultsOf(
  samples: Samples,
  { loudness, longest }: Omit<Family, "scores">,
  loop?: number,
): string[] {
  const mean = samples.reduce((sum, sample) => sum + sample, 0) / samples.length;
  const shareOf = (keep: "low" | "high", hertz: number) =>
    levelOf(filtered(samples, keep, hertz)) - levelOf(samples);

  const limits: [fault: string, measured: number, most: number][] = [
    ["too long", samples.length / RATE, longest],
    ["near clipping", decibels(peakOf(samples)), -4],
    ["out of step with its family", Math.abs(loudnessOf(samples) - loudness), 1],
    ["off centre", decibels(Math.abs(mean)), -66],
    ["clicks", jumpOf(samples), -50],
    ["hums", shareOf("low", 70), -26],
    ["shrill", shareOf("high", 5000), -22],
  ];
  if (loop) {
    const lastMoment = samples.slice(-countOf(BREATH_SECONDS));
    limits.push(
      ["not the length of its loop", Math.abs(samples.length - countOf(loop)), 0],
      ["takes no breath before it repeats", levelOf(lastMoment) - loudness, -24],
    );
  }
  return limits
    .filter(([, measured, most]) => !(measured <= most))
    .map(([fault, measured, most]) => `${fault}: ${measured.toFixed(2)}, at most ${most}`);
}
