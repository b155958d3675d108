// What the animals do, and how they look at it.
import { type Animal, BLUSH, INK, LIGHT, oval, twice } from "./animals";
import type { Shape, View } from "./canvas";

/** Swings between -1 and 1, so many times in one round. */
export type Wave = (times?: number) => number;

interface Mood {
  eyes: "open" | "wide" | "shut" | "happy";
  mouth: "smile" | "laugh" | "round";
  pose: (wave: Wave) => Partial<View>;
  paws: (fur: number, wave: Wave) => Shape[];
}

/**
 * Takes no notice of the wave, so the paws stay still on the body while the pose moves the whole
 * figure.
 */
const atRest: Mood["paws"] = (fur) => twice(oval(fur, 0.6, 1.3, 0.2, 0.3, 0.3));

export const MOODS: Record<string, Mood> = {
  Dancing: {
    eyes: "happy",
    mouth: "smile",
    // The height follows the swing without its sign, so there are two hops in one round, highest
    // at the far left and the far right. Less y is further up.
    pose: (wave) => ({ x: 0.3 * wave(), y: -0.16 * Math.abs(wave()), turn: 0.2 * wave() }),
    paws: (fur, wave) => [
      oval(fur, 0.98, 0.95 - 0.35 * wave(), 0.2, 0.36, 0.9),
      oval(fur, -0.98, 0.95 + 0.35 * wave(), 0.2, 0.36, -0.9),
    ],
  },
  Sleepy: {
    eyes: "shut",
    mouth: "round",
    pose: (wave) => ({ y: 0.06 * wave(), turn: 0.16 + 0.03 * wave() }),
    paws: atRest,
  },
  Waving: {
    eyes: "open",
    mouth: "smile",
    pose: (wave) => ({ turn: 0.04 * wave() }),
    paws: (fur, wave) => [
      oval(fur, 1.16 + 0.12 * wave(2), 0.62, 0.2, 0.42, 0.4 + 0.4 * wave(2)),
      oval(fur, -0.6, 1.3, 0.2, 0.3, -0.3),
    ],
  },
  Surprised: {
    eyes: "wide",
    mouth: "round",
    // The lower half of the swing is cut off: two jumps in a round, with a rest on the ground
    // after each.
    pose: (wave) => ({ y: -0.14 * Math.max(0, wave(2)) }),
    paws: (fur) => twice(oval(fur, 0.84, 0.74, 0.2, 0.3, -0.5)),
  },
  Clapping: {
    eyes: "happy",
    mouth: "laugh",
    pose: (wave) => ({ y: -0.05 * wave(2) }),
    // The paws are 0.62 from the middle at one end of the swing and 0.18 at the other. The pose
    // uses the same wave(2), so the body rises as they part.
    paws: (fur, wave) => twice(oval(fur, 0.4 + 0.22 * wave(2), 1.14, 0.19, 0.34, -0.4)),
  },
  Laughing: {
    eyes: "happy",
    mouth: "laugh",
    pose: (wave) => ({ y: 0.07 * wave(3), turn: 0.05 * wave(3) - 0.12 }),
    paws: atRest,
  },
};

function eyesOf({ eyes }: Mood, [x, y]: [number, number]): Shape[] {
  if (eyes === "shut") return twice(oval(INK, x, y + 0.06, 0.15, 0.035));
  if (eyes === "happy") {
    return twice(
      oval(INK, x - 0.07, y, 0.12, 0.035, -0.7),
      oval(INK, x + 0.07, y, 0.12, 0.035, 0.7),
    );
  }
  const size = eyes === "wide" ? 0.2 : 0.14;
  // The glints below are placed one by one, at x + shine and shine - x, so both lie to the right
  // of their eye, as if from one light; mirrored, they would point apart.
  const shine = size * 0.35;
  return [
    ...twice(oval(INK, x, y, size, size * 1.1)),
    oval(LIGHT, x + shine, y - shine, shine, shine),
    oval(LIGHT, shine - x, y - shine, shine, shine),
  ];
}

function mouthOf({ mouth }: Mood): Shape[] {
  if (mouth === "smile") return twice(oval(INK, 0.08, 0.44, 0.1, 0.03, -0.5));
  if (mouth === "round") return [oval(INK, 0, 0.48, 0.08, 0.1)];
  return [oval(INK, 0, 0.48, 0.19, 0.14), oval(BLUSH, 0, 0.55, 0.12, 0.06)];
}

/** From the back to the front. */
export function shapesOf(animal: Animal, mood: Mood, wave: Wave): Shape[] {
  // All places are measured from the middle of the head, with y growing downwards: the body's
  // middle is at 1.5. Animals that don't say where their eyes are get the usual place.
  const { fur, belly, behind, face, eye = [0.38, -0.06] } = animal;
  return [
    ...behind,
    oval(fur, 0, 1.5, 0.78, 0.95),
    oval(belly, 0, 1.6, 0.5, 0.75),
    oval(fur, 0, 0, 1, 0.86),
    ...face,
    ...eyesOf(mood, eye),
    ...mouthOf(mood),
    ...mood.paws(fur, wave),
  ];
}
