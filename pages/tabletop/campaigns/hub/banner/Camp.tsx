interface Props {
  /** How many sit around the fire. */
  people: number;
}

const SEATS: readonly (readonly [x: number, size: number])[] = [
  [-36, 1],
  [38, 0.9],
  [-64, 0.84],
  [66, 1.04],
  [-90, 0.96],
  [92, 0.8],
  [-116, 1.02],
  [120, 0.92],
];

/** Each looks into the fire, which lights them from there. */
const Traveller = ({ x, size }: { x: number; size: number }) => (
  <g transform={`translate(${x} 4) scale(${x < 0 ? size : -size} ${size})`}>
    <path
      fill="#0d0808"
      d="M-10 0c-2-10 0-17 5-20 0-4 2-7 5-7 4 0 6 4 5 8-1 3-2 3-1 5 3 3 6 9 9 14z"
    />
    <path
      fill="none"
      stroke="#ff9a4d"
      strokeWidth="1.3"
      d="M3-26c2 2 3 5 2 8-1 3-2 3-1 5 3 3 6 9 8 12"
    />
  </g>
);

const TENT = (
  <g transform="translate(-176 2)">
    <path fill="#1c1213" d="M-40 0-2-44 36 0z" />
    <path fill="#7c4322" d="M4 0-2-40 22 0z" />
    <path stroke="#1c1213" strokeWidth="2" d="m-2-44-4-6M-2-44l4-6" />
  </g>
);

export const Camp = ({ people }: Props) => (
  <>
    {TENT}
    {SEATS.slice(0, people).map(([x, size]) => (
      <Traveller key={x} x={x} size={size} />
    ))}
    <path stroke="#4d2a18" strokeWidth="4" strokeLinecap="round" d="M-11 5 11 0M11 5-11 0" />
    <path
      fill="#f0641f"
      d="M1-30c1 9 12 13 12 22a13 10 0 0 1-26 0c0-6 3-9 6-12 .6 3 2 5 4 6-1-6 1-12 4-16z"
    />
    <path fill="#ffc36b" d="M1-18c1 5 6 7 6 12a7 6 0 0 1-14 0c0-5 6-7 8-12z" />
  </>
);
