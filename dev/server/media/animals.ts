// Little animals, drawn from flat shapes. Lengths are in halves of a head's width.
import type { Shape } from "./canvas";

export const INK = 0x33231c;
export const LIGHT = 0xfff6e6;
export const BLUSH = 0xf59a8b;

/**
 * `x` grows to the right and `y` downward, so ears have a negative `y`. `wide` and `tall` reach
 * from the middle to the edge: 0.3 tall at 0.38 spans 0.08 to 0.68.
 */
type Part = [colour: number, x: number, y: number, wide: number, tall: number, turn?: number];

export const oval = (...[colour, x, y, wide, tall, turn = 0]: Part): Shape => ({
  colour,
  x,
  y,
  wide,
  tall,
  turn,
});
/**
 * Points up unless it is turned; the owl's beak takes `Math.PI` to point down.
 */
const tip = (...part: Part): Shape => ({ ...oval(...part), pointed: true });

/** The same on the left as on the right. */
export const twice = (...shapes: Shape[]): Shape[] =>
  shapes.flatMap((shape) => [shape, { ...shape, x: -shape.x, turn: -shape.turn }]);

/**
 * Later shapes in a list are meant to lie over earlier ones, so large ones come first: the cat's
 * ear stands before the smaller `BLUSH` one inside it, which it would cover the other way round.
 */
export interface Animal {
  fur: number;
  belly: number;
  /** Behind the head: ears, and what else stands out. */
  behind: Shape[];
  /** On the head, under the eyes. */
  face: Shape[];
  /** How far out and how far down the right one is. */
  eye?: [x: number, y: number];
}

/**
 * The nose comes second, to lie on the muzzle: it spans 0.115 to 0.285 downward, just inside the
 * muzzle's upper edge at 0.08.
 */
const snout = (colour: number, wide: number) => [
  oval(colour, 0, 0.38, wide, 0.3),
  oval(INK, 0, 0.2, 0.12, 0.085),
];

/**
 * Keyed by plain strings, so an unknown name gives undefined. Shapes may reach far past the head:
 * the moth's wings end at about 2, twice as far out as the head's side. The frog's `eye` has to
 * move along with the bulges in its `behind`, which sit at nearly the same spot.
 */
export const ANIMALS: Record<string, Animal> = {
  cat: {
    fur: 0xf0a35c,
    belly: LIGHT,
    behind: twice(
      tip(0xf0a35c, 0.6, -0.8, 0.4, 0.44, 0.3),
      tip(BLUSH, 0.6, -0.74, 0.22, 0.28, 0.3),
    ),
    face: [
      oval(0xd97f38, 0, -0.74, 0.06, 0.2),
      ...twice(oval(0xd97f38, 0.24, -0.7, 0.05, 0.16)),
      ...snout(LIGHT, 0.42),
    ],
  },
  otter: {
    fur: 0x94674a,
    belly: 0xe9cfae,
    behind: twice(oval(0x7b5239, 0.82, -0.55, 0.2, 0.2)),
    face: snout(0xe9cfae, 0.58),
  },
  frog: {
    fur: 0x86bd5d,
    belly: 0xe2efb4,
    behind: twice(oval(0x86bd5d, 0.52, -0.72, 0.34, 0.34)),
    face: twice(oval(0xa6d37c, 0.62, 0.3, 0.16, 0.12)),
    eye: [0.52, -0.74],
  },
  owl: {
    fur: 0x8d6b57,
    belly: 0xe8cfb0,
    behind: twice(tip(0x76563f, 0.66, -0.84, 0.26, 0.36, 0.5)),
    face: [
      ...twice(oval(0xf1dcc0, 0.38, -0.06, 0.42, 0.44)),
      tip(0xf2a93b, 0, 0.2, 0.13, 0.15, Math.PI),
    ],
  },
  fox: {
    fur: 0xe6733a,
    belly: LIGHT,
    behind: twice(
      tip(0xe6733a, 0.62, -0.86, 0.38, 0.5, 0.25),
      tip(INK, 0.68, -1.1, 0.19, 0.25, 0.25),
    ),
    face: [...twice(oval(LIGHT, 0.5, 0.36, 0.4, 0.28, -0.5)), ...snout(LIGHT, 0.36)],
  },
  duck: {
    fur: 0xffd451,
    belly: 0xffe69a,
    behind: [
      oval(0xffd451, -0.08, -1, 0.1, 0.22, -0.4),
      oval(0xffd451, 0.08, -1.02, 0.1, 0.24, 0.3),
    ],
    face: [oval(0xf2913a, 0, 0.2, 0.34, 0.13)],
  },
  bear: {
    fur: 0x9a6b4b,
    belly: 0xdcb892,
    behind: twice(oval(0x9a6b4b, 0.68, -0.72, 0.32, 0.32), oval(0xdcb892, 0.68, -0.7, 0.17, 0.17)),
    face: snout(0xdcb892, 0.42),
  },
  moth: {
    fur: 0xefe2cf,
    belly: 0xfff8ea,
    behind: twice(
      oval(0xb79ad1, 1.25, 0.8, 0.75, 0.55, -0.5),
      oval(0xf5d78e, 1.4, 0.72, 0.22, 0.22),
      oval(INK, 0.42, -1.08, 0.04, 0.36, 0.5),
      oval(0xf5d78e, 0.6, -1.4, 0.12, 0.12),
    ),
    face: twice(oval(BLUSH, 0.6, 0.24, 0.13, 0.08)),
  },
};
