// Chance that is the same each time: stars and fireflies draw from one sequence, one after the other.

/** Gives the next number from 0 up to 1. */
export type Draw = () => number;

export function seeded(seed: number): Draw {
  let state = seed;
  return () => {
    state = (state * 9301 + 49297) % 233280;
    return state / 233280;
  };
}

const STARS = 112;

interface Star {
  /** In percent of the sky. */
  x: number;
  y: number;
  /** In pixels. */
  size: number;
  /** How long it waits before it comes, in ms. */
  delay: number;
  gold: boolean;
}

const percent = (draw: Draw) => Math.round(draw() * 1000) / 10;

function sizeOf(draw: Draw, gold: boolean): number {
  if (gold) return draw() < 0.4 ? 4 : 3;
  if (draw() < 0.12) return 2.5;
  return draw() < 0.5 ? 2 : 1.5;
}

export const makeStars = (draw = seeded(7)): Star[] =>
  Array.from({ length: STARS }, (_, index) => {
    const gold = index % 6 === 0;
    return {
      x: percent(draw),
      y: percent(draw),
      size: sizeOf(draw, gold),
      delay: Math.round(draw() * 380),
      gold,
    };
  });

const FLIES = 30;
const DRIFTS = ["up", "down", "flat"] as const;

interface SwarmFly {
  width: number;
  /** From the top, in percent. */
  y: number;
  /** In ms, like all that follow. */
  delay: number;
  duration: number;
  drift: (typeof DRIFTS)[number];
  bob: number;
  flap: number;
}

/** Small ones are common, and big ones fly faster. */
export function makeSwarm(): SwarmFly[] {
  const draw = seeded(7);
  makeStars(draw);
  const lanes = Array.from({ length: FLIES }, (_, lane) => ({ lane, turn: draw() }));
  return lanes
    .sort((one, other) => one.turn - other.turn)
    .map(({ lane }, index) => {
      const width = Math.round(22 + draw() * draw() * 110);
      return {
        width,
        y: Math.round(2 + (lane / FLIES) * 88 + draw() * 2),
        delay: Math.round((index / FLIES) * 600 + draw() * 60),
        duration: Math.round(1250 - 3 * width + draw() * 150),
        drift: DRIFTS[index % 3] ?? "flat",
        bob: Math.round(draw() * 400),
        flap: Math.round(110 + draw() * 120),
      };
    });
}
