// Covers for games that were never made. Lengths are in widths of the cover.
import { diceOf } from "./paint";
import { type Colour, colourOf, mix, png } from "./png";

const SIZE = { width: 180, height: 240 };
/**
 * Both axes are measured in widths, so x runs from 0 to 1 and y from 0 to 4/3; dividing y by this
 * makes it a share of the height.
 */
const TALL = SIZE.height / SIZE.width;

/** The colour at a point, which is asked for from the left to the right and from the top down. */
type Motif = (x: number, y: number) => Colour;

/**
 * Shapes hand in shares far outside 0 to 1: the middle of a disc with radius 0.1 gives 0.5 + 0.1 *
 * 180 = 18.5. They go on to mix as they are.
 */
const lay = (under: Colour, hex: number, share: number) => mix(under, colourOf(hex), share);
const fade = (top: number, bottom: number, y: number) => lay(colourOf(top), bottom, y / TALL);

/** How much of a pixel lies within a shape whose edge is so far away; less than nothing is inside. */
const within = (distance: number) => 0.5 - distance * SIZE.width;
const disc = (x: number, y: number, radius: number) => within(Math.hypot(x, y) - radius);
const light = (x: number, y: number, reach: number) => Math.exp(-(x * x + y * y) / reach ** 2);

/**
 * Each spot takes three rolls in this order. A larger count adds spots at the end and leaves the
 * earlier ones where they were.
 */
const scatter = (word: string, count: number) => {
  const roll = diceOf(word);
  return Array.from({ length: count }, () => ({ x: roll(), y: roll() * TALL, size: roll() }));
};

const LANTERNS = [
  { x: 0.24, y: 0.42, size: 0.1 },
  { x: 0.7, y: 0.3, size: 0.075 },
  { x: 0.56, y: 0.72, size: 0.135 },
  { x: 0.88, y: 0.62, size: 0.06 },
];

const lanterns: Motif = (x, y) => {
  let colour = fade(0x0d2a25, 0x2f6244, y);
  for (const { x: middle, y: height, size } of LANTERNS) {
    const [across, down] = [x - middle, y - height];
    colour = lay(colour, 0xffb545, 0.55 * light(across, down, size * 2.4));
    // The string is 0.008 wide, less than two pixels. It comes before the disc, so that the
    // lantern hides its lower end.
    if (down < 0) colour = lay(colour, 0x081a17, within(Math.abs(across) - 0.004));
    colour = lay(colour, 0xf59a2e, disc(across, down * 0.8, size));
    colour = lay(colour, 0xffe9a8, 0.9 * light(across, down, size * 0.55));
  }
  for (const [depth, moss] of [0x1d4a35, 0x123527, 0x0a231b].entries()) {
    const crest = 1.02 + depth * 0.1 + 0.035 * Math.sin(x * 7 + depth * 2.2);
    colour = lay(colour, moss, within(crest - y));
  }
  return colour;
};

const tide: Motif = (x, y) => {
  let colour = lay(fade(0xffd9b0, 0xff9f80, y * 2), 0xf2604f, disc(x - 0.5, y - 0.52, 0.27));
  const waters = [0x9fe0d2, 0x5fc2c0, 0x2f9bab, 0x1d7391, 0x155070, 0x0f3552];
  for (const [depth, water] of waters.entries()) {
    // The two waves add up to 0.034 at most, while the layers lie 0.125 apart, so no crest crosses
    // the next one.
    const swell =
      0.022 * Math.sin(x * (13 - depth) + depth * 1.9) + 0.012 * Math.sin(x * 5 + depth);
    colour = lay(colour, water, within(0.56 + depth * 0.125 + swell - y));
  }
  return colour;
};

/** Ridges as if they were folded: each slope has a shade of its own. */
const folds: Motif = (x, y) => {
  let colour = lay(fade(0xfff3dc, 0xffd3a1, y), 0xffffff, disc(x - 0.72, y - 0.3, 0.12));
  const papers = [
    [0xf7b267, 0xf4a04e],
    [0xf0784e, 0xdd5f3d],
    [0xc23b4a, 0xa42c40],
    [0x6f2148, 0x55183b],
  ] as const;
  for (const [depth, [lit, dark]] of papers.entries()) {
    const along = x * (1.6 + depth * 0.35) + depth * 0.37;
    const slope = Math.abs((along % 1) - 0.5);
    const crest = 0.4 + depth * 0.22 + slope * 0.62;
    // A crest runs at a slant, near 45 degrees in the first row (0.62 * 1.6 is about 1), so the
    // way straight down is longer than the way to the edge. The 0.7 makes up for it and keeps that
    // edge about a pixel soft.
    colour = lay(colour, along % 1 < 0.5 ? lit : dark, within((crest - y) * 0.7));
  }
  return colour;
};

const STARS = scatter("stars", 60);

const orbit: Motif = (x, y) => {
  let colour = fade(0x0c1030, 0x3a2a6b, y);
  for (const star of STARS) {
    // A star reaches 0.006 at most, so this skips the costlier distance for nearly all of them
    // without cutting one off.
    if (Math.abs(x - star.x) > 0.02) continue;
    colour = lay(colour, 0xffffff, disc(x - star.x, y - star.y, 0.002 + star.size * 0.004));
  }
  const [across, down] = [x - 0.5, y - 0.62];
  const [along, off] = [across * 0.94 - down * 0.34, across * 0.34 + down * 0.94];
  const ring = within(Math.abs(Math.hypot(along, off * 3.6) - 0.41) - 0.028);
  // The upper half of the ring is painted before the planet and the lower half after it, which
  // makes it go round. The halves meet 0.41 from the middle, outside the planet's radius of 0.25,
  // so the change of order doesn't show.
  const isBehind = off < 0;
  if (isBehind) colour = lay(colour, 0xffcf8a, ring);
  const shade = lay(colourOf(0xff8f6b), 0x7a2f7d, 0.5 + (across + down) * 2);
  colour = mix(colour, shade, disc(across, down, 0.25));
  return isBehind ? colour : lay(colour, 0xffdfa6, ring);
};

const TOWERS = [
  { x: 0.16, top: 0.62, half: 0.11, stone: 0x5b3b74 },
  { x: 0.84, top: 0.7, half: 0.12, stone: 0x5b3b74 },
  { x: 0.5, top: 0.46, half: 0.15, stone: 0x3c2556 },
  { x: 0.5, top: 0.98, half: 0.6, stone: 0x26163b },
];

const castle: Motif = (x, y) => {
  let colour = lay(fade(0xf7c46c, 0xe9776a, y), 0xfff1c9, disc(x - 0.68, y - 0.27, 0.13));
  for (const { x: middle, top, half, stone } of TOWERS) {
    // The 1 keeps the left side positive, as % would otherwise give negative remainders to the
    // left of a tower's middle. Of every 0.08 across, 0.045 stands up.
    const battlement = (x - middle + 1) % 0.08 < 0.045 ? 0.045 : 0;
    const edge = Math.max(Math.abs(x - middle) - half, top - battlement - y);
    colour = lay(colour, stone, within(edge));
    const door = Math.max(Math.abs(x - middle) - 0.022, Math.abs(y - top - 0.14) - 0.04);
    colour = lay(colour, 0xffd37a, within(door));
  }
  return colour;
};

const WINDOWS = scatter("windows", 400);

const city: Motif = (x, y) => {
  let colour = fade(0x101a3c, 0x31508a, y);
  const block = Math.floor(x * 5);
  const roof = 0.3 + (WINDOWS[block]?.size ?? 0) * 0.34;
  if (y > roof) {
    colour = colourOf(block % 2 ? 0x0c1430 : 0x121c40);
    const [column, row] = [(x * 15) % 1, (y * 15) % 1];
    // There are 15 cells across and 20 down, so the index ends at 14 + 15 * 19 = 299, within the
    // 400 that were rolled. About 38 in 100 are lit.
    const isLit = (WINDOWS[Math.floor(x * 15) + 15 * Math.floor(y * 15)]?.size ?? 0) > 0.62;
    if (isLit && Math.abs(column - 0.5) < 0.26 && Math.abs(row - 0.5) < 0.3) {
      colour = colourOf(0xffcf70);
    }
  }
  colour = lay(colour, 0x070b1c, within(1.1 - y));
  const bus = Math.max(Math.abs(x - 0.46) - 0.27, Math.abs(y - 1.03) - 0.1);
  colour = lay(colour, 0xe5484d, within(bus));
  const pane = Math.max(Math.abs(((x - 0.19) % 0.108) - 0.054) - 0.04, Math.abs(y - 1) - 0.035);
  // The panes repeat across the whole width, so they are held to the inside of the bus, a little
  // away from its edge.
  if (bus < -0.015) colour = lay(colour, 0xfff0b8, within(pane));
  for (const wheel of [0.3, 0.62]) colour = lay(colour, 0x1a1f36, disc(x - wheel, y - 1.13, 0.042));
  return lay(colour, 0xffe9a0, 0.8 * light(x - 0.8, (y - 1.08) * 2.4, 0.12));
};

const MOTIFS = [lanterns, tide, folds, orbit, castle, city];
const painted = new Map<Motif, Buffer>();

/** As a PNG. Ids whose numbers follow one another give different covers, until they begin anew. */
export function paintCover(id: string): Buffer {
  // "game-7" gives 7 % 6 = 1, the tide. An id without digits becomes 0 and gets the lanterns, as
  // does one with so many digits that the number is infinite.
  const motif = MOTIFS[Number(id.replace(/\D/g, "")) % MOTIFS.length] ?? lanterns;
  const columnAt = (x: number) => (y: number) => motif(x / SIZE.width, y / SIZE.width);
  const cover = painted.get(motif) ?? png(SIZE, columnAt);
  painted.set(motif, cover);
  return cover;
}
