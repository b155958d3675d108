// GIFs and stickers out of nothing, as PNGs: browsers go by the bytes, whatever the name says.
import { ANIMALS, LIGHT, oval } from "./animals";
import { createCanvas, type View } from "./canvas";
import { MOODS, shapesOf, type Wave } from "./moods";
import { diceOf } from "./paint";
import type { Size } from "./pictureSize";
import { movingPng } from "./png";

export const GIF_ANIMALS = Object.keys(ANIMALS);
export const GIF_MOODS = Object.keys(MOODS);

const FRAMES = 8;
const FRAME_MS = 130;
const DOTS = 9;
const OUTLINE = 0.12;
const STICKER = { width: 224, height: 224 };
/** What lies behind, and the dots on it. */
const ROOMS = [
  [0xffd9a8, 0xffc988],
  [0xbfe3d0, 0xa9d8c0],
  [0xf7c6c0, 0xf3b4ac],
  [0xc5d6f2, 0xb2c8ec],
  [0xdccbf0, 0xcfbae8],
  [0xf6e3a1, 0xf1d883],
] as const;

/**
 * With a whole number of times the last frame leads back into the first. At frame 2 of 8 the
 * moment is 0.25, so wave() is 1 and wave(2) is about 0.
 */
const waveAt =
  (moment: number): Wave =>
  (times = 1) =>
    Math.sin(2 * Math.PI * moment * times);

/**
 * An unknown animal or mood gives no shapes, so the picture shows its background alone instead of
 * failing.
 */
const figure = (animal: string, mood: string, wave: Wave) =>
  ANIMALS[animal] && MOODS[mood] ? shapesOf(ANIMALS[animal], MOODS[mood], wave) : [];

function draw(animal: string, mood: string, size: Size): Buffer {
  const { width, height } = size;
  // The size isn't part of the word, so an animal in a mood has the same wall and the same dots at
  // any size.
  const roll = diceOf(animal + mood);
  const [wall, dot] = ROOMS[Math.floor(roll() * ROOMS.length)] ?? ROOMS[0];
  const room = createCanvas(size);
  // One unit is the longer side, so the dots are spread over a square and some may fall outside a
  // picture that isn't one.
  const everywhere: View = { x: 0, y: 0, scale: Math.max(width, height), turn: 0 };
  room.draw(oval(wall, 0, 0, 2, 2), everywhere);
  for (let count = 0; count < DOTS; count++) {
    const radius = 0.02 + 0.04 * roll();
    room.draw(oval(dot, roll(), roll(), radius, radius), everywhere);
  }

  const scale = Math.min(width * 0.32, height * 0.27);
  const frames = Array.from({ length: FRAMES }, (_, frame) => {
    const wave = waveAt(frame / FRAMES);
    const { x = 0, y = 0, turn = 0 } = MOODS[mood]?.pose(wave) ?? {};
    // The middle of the head stands two units above the lower edge, and the body goes on below
    // that edge. At 300 by 200 the scale is 54, which puts the head at 200 - 108 = 92 before the
    // pose moves it.
    const view = { x: width / 2 + x * scale, y: height + (y - 2) * scale, scale, turn };
    const canvas = createCanvas(size, room.rows);
    for (const shape of figure(animal, mood, wave)) canvas.draw(shape, view);
    return canvas.rows;
  });
  return movingPng(size, frames, FRAME_MS);
}

const drawn = new Map<string, Buffer>();

/** "cat" and "Dancing" make a cat that dances. */
export function drawGif(animal: string, mood: string, size: Size): Buffer {
  const key = `${animal} ${mood} ${size.width} ${size.height}`;
  const gif = drawn.get(key) ?? draw(animal, mood, size);
  drawn.set(key, gif);
  return gif;
}

/** As if it were cut out of paper. */
export function drawSticker(animal: string, mood: string): Buffer {
  const { width, height } = STICKER;
  // Stills are taken a little into the round, where wave() is about 0.59, so that the paws are
  // caught in motion. The pose isn't asked, so the figure stays upright.
  const shapes = figure(animal, mood, waveAt(0.1));
  const view = { x: width / 2, y: height * 0.46, scale: width * 0.29, turn: 0 };
  const canvas = createCanvas(STICKER);
  // All outlines are drawn before the first shape. Drawn in turn, each would leave a light rim
  // across the shapes beneath it; this way the rim shows around the whole figure alone.
  for (const shape of shapes) {
    const { wide, tall } = shape;
    canvas.draw({ ...shape, colour: LIGHT, wide: wide + OUTLINE, tall: tall + OUTLINE }, view);
  }
  for (const shape of shapes) canvas.draw(shape, view);
  return movingPng(STICKER, [canvas.rows], FRAME_MS);
}

const FACE = { width: 192, height: 192 };

/** A face that fills its picture, before a wall of this colour. */
export function drawPortrait(animal: string, mood: string, wall: number): Buffer {
  const { width, height } = FACE;
  const canvas = createCanvas(FACE);
  canvas.draw(oval(wall, 0, 0, 2, 2), { x: 0, y: 0, scale: width, turn: 0 });
  const view = { x: width / 2, y: height * 0.54, scale: width * 0.33, turn: 0 };
  for (const shape of figure(animal, mood, waveAt(0.1))) canvas.draw(shape, view);
  return movingPng(FACE, [canvas.rows], FRAME_MS);
}
