// The drawings of the empty scenes, each 170 by 150, and where their fireflies hover.
import type { ReactNode } from "react";
import { grass, type Place, placed, seedHead, sprig } from "../brand/plants";
import styles from "./Art.module.css";
import type { Light } from "./SceneFirefly";

interface Picture {
  /**
   * Gets the id of the gradient that `Art` defines, to be used as `url(#id)`. It differs for each
   * `Art`, so what needs it can't be a constant like `ground`.
   */
  drawing: (glow: string) => ReactNode;
  /**
   * No two of one picture may share both x and y, which `Art` joins into the React key.
   */
  lights: Light[];
}

const plant = (kind: ReactNode, place: Place) => (
  <g className={styles.plant} transform={placed(place)}>
    {kind}
  </g>
);

/**
 * Drawn around the origin with its four tips 8 units out, so that `placed` can set its middle on a
 * point.
 */
const star = (x: number, y: number, size: number) => (
  <path
    className={styles.star}
    transform={placed([x, y, 0, size])}
    d="M0-8Q1.4-1.4 8 0 1.4 1.4 0 8-1.4 1.4-8 0-1.4-1.4 0-8z"
  />
);

/**
 * The hill's lower edge is an arc of radius 66 from x 129 back to 41, which follows the rim of the
 * dusk circle in `Art`: at y 125 that is about 44 to either side of 85. The line runs along the
 * hill's upper edge between the same two points, so a change to one curve must be made in both.
 */
const ground = (
  <>
    {plant(sprig, [24, 126, -14, -0.19])}
    {plant(grass, [62, 127, 0, 0.15])}
    {plant(grass, [124, 125, 0, -0.19])}
    {plant(seedHead, [146, 127, 10, -0.17])}
    <path className={styles.hill} d="M41 125c14 0 22 4 38 4s32-5 50-4a66 66 0 0 1-88 0z" />
    <path
      className={styles.line}
      d="M10 128c14-3 22-3 31-3 14 0 22 4 38 4s32-5 50-4c12 .6 20 2 31 3"
    />
  </>
);

/** Things stand between a sprig and some grass. */
const bed = (
  <>
    {plant(sprig, [42, 134, -16, -0.22])}
    {plant(grass, [128, 134, 0, 0.22])}
    <path className={styles.line} d="M28 134h114M148 134h5M17 134h5" />
  </>
);

/**
 * The dashed arc peaks at y 51, midway between `ME` and `FRIEND` and below `HIGH_UP`.
 */
const meeting = (
  <>
    {ground}
    <path className={styles.dashes} d="M48 78C60 42 110 42 122 78" />
  </>
);

/**
 * At x 43, left of the middle, it faces right. `FRIEND` at 127 is mirrored to face it.
 */
const ME: Light = { x: 43, y: 98, r: 30 };
const FRIEND: Light = { x: 127, y: 98, r: 30, variant: 2 };
/**
 * Below a radius of 18 `SceneFirefly` draws no body, so at 12 this is only a light.
 */
const HIGH_UP: Light = { x: 85, y: 30, r: 12, variant: 3 };

/**
 * `satisfies` checks each picture and still keeps the exact keys, from which `SceneKind` is made.
 * A `Record<string, Picture>` annotation would let any string through.
 */
export const PICTURES = {
  search: {
    // The lens and the glint in it share the centre 76 72, and the grass stands just above the
    // lens's lower edge at y 103.
    drawing: () => (
      <>
        <path className={styles.lid} d="M99 103l8-8 27 26a5.7 5.7 0 0 1-8 8z" />
        <circle className={styles.lid} cx="76" cy="72" r="38" />
        <circle className={styles.thing} cx="76" cy="72" r="31" />
        <path className={styles.dashes} d="M56 72a20 20 0 0 1 28-18" />
        {plant(grass, [76, 102, 0, 0.26])}
      </>
    ),
    lights: [
      { x: 138, y: 38, r: 28 },
      { x: 32, y: 116, r: 14, variant: 2 },
    ],
  },

  friends: {
    // A dim glow and a dashed ring mark the spot, close to that of `FRIEND`, where nobody hovers
    // yet.
    drawing: (glow) => (
      <>
        {meeting}
        <circle cx="126" cy="95" r="24" fill={`url(#${glow})`} opacity="0.3" />
        <circle className={styles.dashes} cx="126" cy="95" r="8.6" />
      </>
    ),
    lights: [ME, HIGH_UP],
  },

  hello: { drawing: () => meeting, lights: [ME, FRIEND, HIGH_UP] },

  group: {
    // The fourth light has a radius of exactly 18, the least that still gets a body.
    drawing: () => meeting,
    lights: [ME, FRIEND, HIGH_UP, { x: 138, y: 44, r: 18 }],
  },

  constellation: {
    // The stars sit on three corners of the thread. The fourth, 122 76, is left to the larger
    // light, and the dashes lead from there towards the faint one: moving any of them means moving
    // the thread too.
    drawing: () => (
      <>
        <path className={styles.thread} d="M36 88 56 42l44-10 22 44zM56 42l66 34" />
        <path className={styles.dashes} d="M116 86l-24 28" />
        {star(36, 88, 1.1)}
        {star(56, 42, 1.4)}
        {star(100, 32, 1)}
        <path className={styles.dots} d="M134 40h0M54 116h0M128 112h0" />
      </>
    ),
    lights: [
      { x: 122, y: 77, r: 30 },
      { x: 86, y: 123, r: 15, variant: 2, faint: true },
    ],
  },

  caughtUp: {
    // The jar's bottom lies on the line of `bed` at y 134. All three lights have their centres
    // within its walls, x 50 to 120, and the last grass is painted over the glass.
    drawing: () => (
      <>
        {bed}
        <path
          className={styles.thing}
          d="M64 38c0 10-14 10-14 26v54a16 16 0 0 0 16 16h38a16 16 0 0 0 16-16V64c0-16-14-16-14-26z"
        />
        <rect className={styles.lid} x="58" y="24" width="54" height="14" rx="5" />
        <path className={styles.thread} d="M70 29v4M80 29v4M90 29v4M100 29v4M57 66v16M57 88v2" />
        {plant(grass, [100, 133, 0, -0.2])}
      </>
    ),
    lights: [
      { x: 74, y: 108, r: 26 },
      { x: 101, y: 80, r: 21, variant: 2 },
      { x: 74, y: 64, r: 13, variant: 3 },
    ],
  },

  pins: {
    // The pin is drawn with its tip at the origin: `translate` picks the point where it sticks,
    // and `rotate` tilts it about that point.
    drawing: () => (
      <>
        <rect
          className={styles.lid}
          x="44"
          y="50"
          width="84"
          height="62"
          rx="10"
          transform="rotate(5 85 80)"
        />
        <g transform="rotate(-6 85 80)">
          <rect className={styles.thing} x="42" y="48" width="86" height="62" rx="10" />
          <path className={styles.writing} d="M58 73h48M58 88h30" />
        </g>
        <g transform="translate(112 58) rotate(28)">
          <path className={styles.line} d="M0 0v-12" />
          <path
            className={styles.berry}
            d="M-10-11c0-5 3-7 5-8v-7a3 3 0 0 1 0-6H5a3 3 0 0 1 0 6v7c2 1 5 3 5 8z"
          />
        </g>
      </>
    ),
    lights: [
      { x: 32, y: 38, r: 26 },
      { x: 140, y: 122, r: 16, variant: 2 },
    ],
  },

  scheduled: {
    // The dots mark the quarters, 28 from the centre, and the hands show about four o'clock. A
    // stroke of no length, such as `h0`, is painted only with round or square caps, so the dots
    // depend on their class.
    drawing: () => (
      <>
        <circle className={styles.lid} cx="84" cy="78" r="42" />
        <circle className={styles.thing} cx="84" cy="78" r="35" />
        <path className={styles.dots} d="M84 50h0M112 78h0M84 106h0M56 78h0" />
        <path className={styles.hands} d="M84 58v20l14 9" />
        <circle className={styles.berry} cx="84" cy="78" r="3.5" />
      </>
    ),
    lights: [
      { x: 142, y: 36, r: 26 },
      { x: 32, y: 120, r: 16, variant: 3 },
    ],
  },

  games: {
    // The shoulder keys come first, since the body, from y 68 on, overlaps their feet at y 70.
    drawing: () => (
      <>
        <path
          className={styles.lid}
          d="M54 70v-3a5 5 0 0 1 5-5h10a5 5 0 0 1 5 5v3zM96 70v-3a5 5 0 0 1 5-5h10a5 5 0 0 1 5 5v3z"
        />
        <path
          className={styles.thing}
          d="M58 68h54c14 0 20 10 23 24l3 16c3 17-16 23-25 10l-5-7H62l-5 7c-9 13-28 7-25-10l3-16c3-14 9-24 23-24z"
        />
        <path className={styles.writing} d="M59 81v18M50 90h18" />
        <circle className={styles.berry} cx="117" cy="85" r="4.5" />
        <circle className={styles.lid} cx="106" cy="95" r="4.5" />
      </>
    ),
    lights: [
      { x: 60, y: 42, r: 26 },
      { x: 104, y: 28, r: 12, variant: 2 },
      { x: 126, y: 48, r: 15, variant: 3 },
    ],
  },
} satisfies Record<string, Picture>;
