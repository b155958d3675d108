// A ford in the woods by night, seen from above: a map to play on.
import { diceOf } from "./paint";
import { pngOfRows } from "./png";

export const FOREST_SIZE = { width: 1680, height: 1120 };

const { width: W, height: H } = FOREST_SIZE;
/**
 * Each row opens with the filter byte of a PNG, which stays 0 for "no filter", and three bytes for
 * each pixel follow. Whatever writes a pixel has to step over that first byte.
 */
const ROW = 1 + 3 * W;
const FIRE = { x: 600, y: 500 };
/** Of the noise that nothing here is without. It repeats after so many steps. */
const GRAIN = 128;
/**
 * As a mask this wraps a step into the grain, which works because GRAIN is a power of two. It
 * holds for negative steps as well: -1 & 127 is 127, and slanted noise does ask left of and above
 * the map.
 */
const LAST = GRAIN - 1;

const streamAt = (y: number) => 1130 + 95 * Math.sin(y / 175) + 34 * Math.sin(y / 71 + 1);
const pathAt = (x: number) => 610 + 52 * Math.sin(x / 230 + 0.6);
/** 1 at its edge. */
const inClearing = (x: number, y: number) =>
  Math.sqrt(((x - 620) / 430) ** 2 + ((y - 540) / 330) ** 2);
/**
 * The ends may be given the other way round for a slope that falls: smooth(36, 20, 28) is 0.5, and
 * anything from 36 up is 0. They must differ, or it divides by zero.
 */
const smooth = (from: number, to: number, value: number) => {
  const share = Math.min(1, Math.max(0, (value - from) / (to - from)));
  return share * share * (3 - 2 * share);
};

/**
 * The grain takes the first 128 * 128 rolls, so whatever else uses the same dice goes on from
 * there.
 */
function createPainting(roll: () => number) {
  const rows = Buffer.alloc(ROW * H);
  const grain = Float32Array.from({ length: GRAIN * GRAIN }, roll);

  /** From 0 to 1, in soft spots that are `size` pixels wide. Each pixel asks often: it makes no functions. */
  function noise(x: number, y: number, size: number): number {
    const [column, row] = [x / size, y / size];
    const [left, top] = [Math.floor(column), Math.floor(row)];
    const [across, down] = [smooth(0, 1, column - left), smooth(0, 1, row - top)];
    const upper = (top & LAST) * GRAIN;
    const lower = ((top + 1) & LAST) * GRAIN;
    const [one, other] = [left & LAST, (left + 1) & LAST];
    const above = (grain[upper + one] ?? 0) * (1 - across) + (grain[upper + other] ?? 0) * across;
    const below = (grain[lower + one] ?? 0) * (1 - across) + (grain[lower + other] ?? 0) * across;
    return above * (1 - down) + below * down;
  }

  /** A share below 0 or above 1 is no matter. */
  function lay(x: number, y: number, hex: number, share: number): void {
    if (share <= 0) return;
    const part = Math.min(1, share);
    // Needs whole numbers within the map. A fraction would write nothing, and an x beyond either
    // side would land in the row above or below.
    const at = y * ROW + 1 + 3 * x;
    for (let channel = 0; channel < 3; channel++) {
      const under = rows[at + channel] ?? 0;
      const over = (hex >> (16 - 8 * channel)) & 0xff;
      rows[at + channel] = under + (over - under) * part;
    }
  }

  /** Light adds to what it falls on. */
  function shine(x: number, y: number, hex: number, share: number): void {
    const at = y * ROW + 1 + 3 * x;
    for (let channel = 0; channel < 3; channel++) {
      const light = (hex >> (16 - 8 * channel)) & 0xff;
      // Without the limit a sum of 300 would wrap round in its byte to 44, and the brightest spots
      // would turn dark.
      rows[at + channel] = Math.min(255, (rows[at + channel] ?? 0) + light * share);
    }
  }

  /** Each pixel of a round spot, with how far it lies from the middle: 1 at the edge. */
  function spot(
    middleX: number,
    middleY: number,
    radius: number,
    act: (x: number, y: number, far: number) => void,
  ): void {
    // The bounds are cut to the map, so a spot may hang over its border, and they start at whole
    // pixels, so its middle may be a fraction.
    for (let y = Math.max(0, Math.floor(middleY - radius)); y < Math.min(H, middleY + radius); y++)
      for (
        let x = Math.max(0, Math.floor(middleX - radius));
        x < Math.min(W, middleX + radius);
        x++
      ) {
        const far = Math.sqrt((x - middleX) ** 2 + (y - middleY) ** 2) / radius;
        if (far < 1) act(x, y, far);
      }
  }

  /** Lit by the moon, which stands to the upper left. */
  function ball(x: number, y: number, radius: number, dark: number, light: number): void {
    spot(x, y, radius, (px, py, far) => {
      // It is 0.45 in the middle, about 1.3 at the upper left edge and below 0 at the lower right,
      // where lay then leaves the dark colour alone.
      const lit = 0.45 - ((px - x) * 0.5 + (py - y) * 0.7) / radius;
      lay(px, py, dark, (1 - far) * radius);
      lay(px, py, light, lit * Math.min(1, (1 - far) * radius) * 0.8);
    });
  }

  const shade = (x: number, y: number, radius: number, share: number) =>
    spot(x, y, radius, (px, py, far) => lay(px, py, 0x03070d, share * smooth(1, 0.45, far)));

  const glow = (x: number, y: number, radius: number, hex: number, share: number) =>
    spot(x, y, radius, (px, py, far) => shine(px, py, hex, share * (1 - far) ** 2));

  return { rows, noise, lay, ball, shade, glow };
}

type Painting = ReturnType<typeof createPainting>;

/** Grass, the trodden path, and the stream with its banks. */
function layGround({ noise, lay }: Painting): void {
  for (let y = 0; y < H; y++) {
    const middle = streamAt(y);
    // Dividing the distance along the row by this gives roughly the distance square to the stream.
    // Where the stream shifts a pixel per row it is 1.41; without it the water would grow narrower
    // wherever it runs at a slant.
    const slope = Math.hypot(1, streamAt(y + 1) - middle);
    for (let x = 0; x < W; x++) {
      const broad = noise(x, y, 90);
      const fine = 0.5 * noise(x + 0.6 * y, y - 0.4 * x, 17) + 0.5 * noise(x - 0.3 * y, y, 5);
      const clearing = smooth(1.25, 0.5, inClearing(x, y) + 0.3 * (broad - 0.5));
      // This covers the pixel fully, so the ground has to be laid before anything else; the layers
      // below build on it.
      lay(x, y, 0x122a2b, 1);
      lay(x, y, 0x3f6b4b, 0.25 * broad + 0.55 * clearing);
      lay(x, y, 0x8fb06c, 0.38 * clearing * smooth(0.45, 0.95, fine));
      lay(x, y, 0x0a1a20, 0.3 * (1 - fine));

      const offPath = Math.abs(y - pathAt(x)) + 26 * (noise(x, y, 24) - 0.5);
      lay(x, y, 0x6d5a45, 0.75 * smooth(36, 20, offPath));
      lay(x, y, 0x8d765a, 0.5 * fine * smooth(28, 8, offPath));

      const offStream = Math.abs(x - middle) / slope + 22 * (noise(x, y, 30) - 0.5);
      // The outermost layer that follows ends at 94, so beyond this there is nothing to paint, and
      // most of the map is spared two more rounds of noise.
      if (offStream > 96) continue;
      lay(x, y, 0x4d5347, 0.85 * smooth(94, 78, offStream));
      lay(x, y, 0x7c7f72, smooth(90, 76, offStream) * smooth(0.62, 0.8, noise(x, y, 11)));
      lay(x, y, 0x1f5a72, smooth(76, 70, offStream));
      lay(x, y, 0x10344f, 0.85 * smooth(66, 12, offStream));
      const ripple = noise(x * 2.2 + offStream, y * 0.55, 16);
      lay(x, y, 0xa9e3ea, 0.55 * smooth(0.66, 0.9, ripple) * smooth(74, 40, offStream));
      // One slope rises from 67 to 72 and the other falls from 73 to 78. Their product leaves a
      // thin line of foam along the water's edge.
      lay(x, y, 0xc9f0ea, 0.4 * smooth(78, 73, offStream) * smooth(67, 72, offStream));
    }
  }
}

const PLANKS = [0x8a6746, 0x7b5a3c, 0x94714e];

function layBridge({ lay, shade, noise }: Painting): void {
  // The path's height is taken at the stream's mean x, then the stream's x at that height, which
  // puts the bridge at about 1128, 574. Both are rounded because lay needs whole pixels.
  const middleY = Math.round(pathAt(1130));
  const middleX = Math.round(streamAt(middleY));
  for (let x = -100; x <= 100; x += 25) shade(middleX + x + 6, middleY + 22, 52, 0.4);
  for (let dx = -112; dx < 112; dx++)
    for (let dy = -40; dy < 40; dy++) {
      const plank = Math.floor((dx + 112) / 16);
      // Since 5 leaves 1 when divided by 4, the planks are shifted by 0, 1, 2, 3 and then 0 again,
      // so their ends look uneven.
      const [x, y] = [middleX + dx, middleY + dy + ((plank * 5) % 4)];
      const isGap = (dx + 112) % 16 < 2;
      const isRail = Math.abs(dy) > 33;
      lay(x, y, isGap ? 0x20150f : (PLANKS[plank % 3] ?? 0), 1);
      lay(x, y, 0x4b3524, 0.5 * noise(x * 0.3, y, 5));
      if (isRail) lay(x, y, Math.abs(dy) > 38 ? 0x2a1b12 : 0xa9845c, 1);
    }
}

function growTrees({ ball, shade }: Painting, roll: () => number): void {
  const trees: { x: number; y: number; radius: number }[] = [];
  for (let tries = 0; tries < 1500; tries++) {
    const [x, y, radius] = [roll() * W, roll() * H, 42 + 44 * roll()];
    // A tree keeps clear of the clearing, the stream, the path and the trees before it, by more
    // the larger it is. Crowns may overlap a little: two of radius 60 need 89 pixels between their
    // middles, not 120. A try that fails is dropped, so the number of trees isn't fixed.
    const isFree =
      inClearing(x, y) > 1.02 + radius / 500 &&
      Math.abs(x - streamAt(y)) > 92 + radius * 0.8 &&
      Math.abs(y - pathAt(x)) > 42 + radius * 0.8 &&
      trees.every((tree) => Math.hypot(tree.x - x, tree.y - y) > (tree.radius + radius) * 0.74);
    if (isFree) trees.push({ x, y, radius });
  }
  // All shadows come before the first crown, or a tree would darken the neighbour that was drawn
  // before it.
  for (const { x, y, radius } of trees) shade(x + 20, y + 26, radius * 1.35, 0.75);
  for (const { x, y, radius } of trees) {
    const [dark, light] = roll() < 0.2 ? [0x2b3b33, 0x8f9a62] : [0x10302f, 0x4f8a63];
    const leaves = Array.from({ length: 34 }, () => {
      // The root spreads the leaves evenly over the crown; a plain roll would crowd them in the
      // middle.
      const [turn, out] = [roll() * 2 * Math.PI, Math.sqrt(roll())];
      return { dx: Math.cos(turn) * out, dy: Math.sin(turn) * out, size: 0.2 + 0.16 * roll() };
    });
    ball(x, y, radius * 0.92, 0x0b2224, dark);
    // The highest are drawn last.
    leaves.sort((one, other) => Math.hypot(other.dx, other.dy) - Math.hypot(one.dx, one.dy));
    for (const { dx, dy, size } of leaves)
      ball(x + dx * radius * 0.78, y + dy * radius * 0.78, radius * size, dark, light);
  }
}

function makeCamp({ ball, shade, glow, lay }: Painting): void {
  const stones = Array.from({ length: 11 }, (_, at) => (at * 2 * Math.PI) / 11);
  shade(FIRE.x, FIRE.y, 44, 0.8);
  // The wide glow falls on the ground before stones and logs are drawn, so these keep their own
  // colours. The two small ones come last, as flames over the logs.
  glow(FIRE.x, FIRE.y, 330, 0xff9a3c, 0.42);
  for (const turn of stones)
    ball(FIRE.x + 31 * Math.cos(turn), FIRE.y + 31 * Math.sin(turn), 9, 0x3b3836, 0xb7a493);
  for (const turn of [0.4, 1.5, 2.6])
    for (let along = -22; along < 22; along++)
      for (let off = -3; off < 4; off++) {
        // Turned points are fractions, so they are rounded for lay. Two of them may meet in one
        // pixel, which does no harm at a share of 1.
        const x = Math.round(FIRE.x + along * Math.cos(turn) - off * Math.sin(turn));
        const y = Math.round(FIRE.y + along * Math.sin(turn) + off * Math.cos(turn));
        lay(x, y, off < 0 ? 0x7a4a28 : 0x4a2a18, 1);
      }
  glow(FIRE.x, FIRE.y, 30, 0xff8a2a, 1.3);
  glow(FIRE.x, FIRE.y, 17, 0xffe08a, 1.4);
}

function scatter({ ball, shade, glow }: Painting, roll: () => number): void {
  // Stepping stones below the bridge, for those who don't trust it.
  for (let step = 0; step < 6; step++) {
    const [x, y] = [streamAt(900) - 66 + step * 27, 900 + 10 * Math.sin(step * 2)];
    shade(x + 4, y + 6, 20, 0.6);
    ball(x, y, 12 + 3 * roll(), 0x4a4f50, 0xaeb9b4);
  }
  // A ring of mushrooms. Nobody has planted it.
  for (let at = 0; at < 13; at++) {
    const turn = (at * 2 * Math.PI) / 13;
    const [x, y] = [850 + 66 * Math.cos(turn), 370 + 58 * Math.sin(turn)];
    glow(x, y, 30, 0x3fd0c0, 0.28);
    ball(x, y, 6 + 3 * roll(), 0x2a8f93, 0xd8fff2);
  }
  for (let at = 0; at < 46; at++) {
    const [x, y] = [roll() * W, roll() * H];
    glow(x, y, 16 + 18 * roll(), 0xffd978, 0.5);
    // The share above 1 makes a core that is brighter than its colour, within the wide faint light
    // of the line before.
    glow(x, y, 4, 0xfff3c4, 1.6);
  }
}

/** As a PNG, 24 × 16 cells of 70 pixels. */
export function paintForest(): Buffer {
  // The grain, the trees and the scattered things share one row of dice. One more roll, or another
  // order of these calls, changes all that is rolled afterwards.
  const roll = diceOf("the ford");
  const painting = createPainting(roll);
  layGround(painting);
  layBridge(painting);
  makeCamp(painting);
  growTrees(painting, roll);
  scatter(painting, roll);
  return pngOfRows(FOREST_SIZE, painting.rows, 1);
}
