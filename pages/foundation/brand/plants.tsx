// Plants grow upward from the origin, about 200 units high, in the colour of the text.

const LEAF = "M0 0C8-13 28-16 48 0 28 14 8 12 0 0z";
const BELL =
  "M0 0c-8 0-11 7-11 14 0 4-2 6-4 8 4 2 7 1 10-1 3 3 7 3 10 0 3 2 6 3 10 1-2-2-4-4-4-8C11 7 8 0 0 0z";

/** Where a piece stands, how far it is turned, and its size. A negative size mirrors it. */
export type Place = readonly [x: number, y: number, degrees: number, size: number];

export const placed = ([x, y, degrees, size]: Place) =>
  `translate(${x} ${y}) rotate(${degrees}) scale(${size} ${Math.abs(size)})`;

const Stem = ({ d, width = 3 }: { d: string; width?: number }) => (
  <path d={d} fill="none" stroke="currentColor" strokeWidth={width} strokeLinecap="round" />
);

const copies = (d: string, places: Place[]) =>
  places.map(placed).map((transform) => <path key={transform} d={d} transform={transform} />);

export const sprig = (
  <>
    <Stem d="M0 0C-4-60 2-120 24-172" />
    {copies(LEAF, [
      [-1, -34, -28, 1.1],
      [-1, -52, 36, -1.1],
      [1, -74, -30, 1],
      [3, -92, 44, -1],
      [6, -112, -26, 0.88],
      [9, -128, 54, -0.86],
      [15, -146, -22, 0.72],
      [18, -157, 66, -0.68],
      [23, -170, -60, 0.74],
    ])}
  </>
);

export const grass = (
  <path d="M-12 0C-15-24-26-44-44-58-22-50-9-30-4-10-7-42-10-68-20-94-3-72 3-44 4-16 8-44 18-68 36-82 23-60 16-36 14-12 21-28 33-40 50-44 35-34 26-18 22 0z" />
);

const RAYS = Array.from({ length: 13 }, (_, index) => `rotate(${(index - 6) * 24})`);

export const seedHead = (
  <>
    <Stem d="M0 0C6-60 4-120-6-172" width={2.4} />
    <g transform="translate(-6 -172) rotate(-10)">
      <circle r="4.5" />
      {RAYS.map((transform) => (
        <g key={transform} transform={transform}>
          <Stem d="M0 0v-24" width={1.2} />
          <circle cy="-26" r="3.2" />
        </g>
      ))}
    </g>
  </>
);

const BELLS: Place[] = [
  [78, -166, -8, 0.9],
  [46, -164, 2, 1],
  [30, -118, -6, 0.9],
];

/** Its bells are the lanterns of the garden by night. */
export const bellflower = (
  <>
    <Stem d="M0 0C-4-70 0-136 24-168c16-20 48-22 54 2" />
    <Stem d="M30-174c10-3 16 2 16 10M6-122c10-12 22-10 24 4" width={2} />
    <path d="M0 0C-6-40-22-70-46-90-42-54-26-20 0 0zM0 0C6-30 20-54 42-68 38-38 22-14 0 0z" />
    {BELLS.map(placed).map((transform) => (
      <g key={transform} transform={transform}>
        <circle cy="14" r="46" fill="var(--garden-light)" />
        <path d={BELL} fill="var(--garden-bloom)" />
      </g>
    ))}
  </>
);
