// Pictures out of nothing: photos for the demo and for tests, stills for videos and link previews.
import { createHash } from "node:crypto";
import type { Size } from "./pictureSize";
import { colourOf, mix, png } from "./png";

/** The top of the sky, the horizon and the nearest hills. */
const SKIES: [number, number, number][] = [
  [0x1d2352, 0xf59a6b, 0x141a33],
  [0x10304f, 0x7fd6c2, 0x0a2230],
  [0x3b2160, 0xf58fb0, 0x22143a],
  [0x5b93c9, 0xffe2a8, 0x27503f],
  [0x7a2f43, 0xffc266, 0x35161f],
  [0x0b1530, 0x5d7fc4, 0x08121f],
];
const LIGHT = 0xfff1b8;
const RIDGES = 4;
const FIREFLIES = 14;

/** Numbers from 0 up to 1, the same row of them for the same word. */
export function diceOf(word: string): () => number {
  let count = 0;
  return () => createHash("sha256").update(`${count++}${word}`).digest().readUInt32BE() / 2 ** 32;
}

function hills(word: string, { width, height }: Size): Buffer {
  const roll = diceOf(word);
  const sky = SKIES[Math.floor(roll() * SKIES.length)] ?? [0, 0, 0];
  const [top, horizon, ground] = [colourOf(sky[0]), colourOf(sky[1]), colourOf(sky[2])];
  const light = colourOf(LIGHT);
  const unit = Math.min(width, height);
  const moon = { x: (0.25 + roll() * 0.5) * width, y: (0.22 + roll() * 0.18) * height };
  const ridges = Array.from({ length: RIDGES }, (_, depth) => ({
    base: (0.55 + depth * 0.11) * height,
    phase: roll() * 100,
    colour: mix(mix(horizon, top, 0.45), ground, (depth + 1) / RIDGES),
  }));
  const skyAt = Array.from({ length: height }, (_, y) =>
    mix(top, horizon, (y / height / 0.6) ** 1.6),
  );
  const fireflies = Array.from({ length: FIREFLIES }, () => ({
    x: roll() * width,
    y: (0.62 + roll() * 0.36) * height,
    reach: (0.012 + roll() * 0.022) * unit,
  }));

  return png({ width, height }, (x) => {
    const near = fireflies.filter((fly) => Math.abs(fly.x - x) < fly.reach);
    const crests = ridges.map(({ base, phase, colour }) => {
      const along = (x / unit) * 4 + phase;
      return { y: base + (Math.sin(along) * 0.04 + Math.sin(along * 2.3) * 0.015) * unit, colour };
    });
    // Below it hills hide the sky, which takes the longest to paint.
    const groundY = Math.min(...crests.map((crest) => crest.y)) + 1;
    const moonlit = (y: number) => {
      const toMoon = Math.sqrt((x - moon.x) ** 2 + (y - moon.y) ** 2);
      const glow = Math.max(unit * 0.08 - toMoon, 0.45 * Math.exp(-toMoon / (unit * 0.16)));
      return mix(skyAt[y] ?? horizon, light, glow);
    };
    return (y) => {
      let colour = y < groundY ? moonlit(y) : ground;
      for (const crest of crests) {
        const depth = y - crest.y;
        if (depth >= 1) colour = crest.colour;
        else if (depth > 0) colour = mix(colour, crest.colour, depth);
      }
      for (const fly of near) {
        const nearness = 1 - Math.hypot(x - fly.x, y - fly.y) / fly.reach;
        if (nearness > 0) colour = mix(colour, light, 1.8 * nearness ** 3);
      }
      return colour;
    };
  });
}

const painted = new Map<string, Buffer>();

/** Hills at dusk, with fireflies, as a PNG. Each word gives its own view, the same every time. */
export function paint(word: string, size: Size = { width: 96, height: 96 }): Buffer {
  const key = `${size.width} ${size.height} ${word}`;
  const picture = painted.get(key) ?? hills(word, size);
  painted.set(key, picture);
  return picture;
}
