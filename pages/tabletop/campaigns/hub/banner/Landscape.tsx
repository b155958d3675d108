import { useId, useMemo } from "react";
import { pineOutline } from "../../../basics/pine";
import { Camp } from "./Camp";
import { countryOf, GROUND, HEIGHT, WIDTH } from "./country";

/** What stands on the hills: each has its foot at the origin, and windows where somebody is at home. */
const LANDMARKS = [
  {
    outline:
      "M-36 9V-16h5v-4h5v4h5v-4h5v4h5V-42h-3v-6h5v4h6v-4h6v4h6v-4h5v6h-3v26h5v-4h5v4h5v-4h5v4h4V9zM-7-48 0-68 7-48z",
    windows: "M-2-38h4v7h-4zM-24-9h3v6h-3zM20-9h3v6h-3z",
  },
  {
    outline:
      "M-10 9-7-34h14L10 9zM-9-34a9 9 0 0 1 18 0zM-25-62l3-3L24-14l-3 3zM22-65l3 3-46 51-3-3z",
    windows: "M-2-22h4v7h-4z",
  },
  {
    outline:
      "M-46 9l2-28 10-2 2 30zM-25 9l1-38 11-2 2 40zM3 9l1-40 12 2 1 38zM26 9l4-26 10 3 1 23zM-27-30l44-4 1 6-44 4z",
    windows: "",
  },
];

interface Props {
  campaignId: string;
  /** How many are in the party. */
  people: number;
}

/** For a campaign without a picture: its party, somewhere on the way. */
export function Landscape({ campaignId, people }: Props) {
  const id = useId();
  const land = useMemo(() => countryOf(campaignId), [campaignId]);
  const { dusk, moon, landmark, camp } = land;
  const { outline, windows } = LANDMARKS[landmark.kind] ?? {};
  return (
    <svg viewBox={`0 0 ${WIDTH} ${HEIGHT}`} preserveAspectRatio="xMidYMax slice" aria-hidden="true">
      <linearGradient id={`${id}sky`} x2="0" y2="1">
        <stop offset="0.1" stopColor={dusk.high} />
        <stop offset="0.7" stopColor={dusk.low} />
      </linearGradient>
      <linearGradient id={`${id}haze`} x2="0" y2="1">
        <stop offset="0.1" stopColor={dusk.low} stopOpacity="0" />
        <stop offset="0.7" stopColor={dusk.low} stopOpacity="0.6" />
      </linearGradient>
      <radialGradient id={`${id}moon`}>
        <stop stopColor="#fff3d6" stopOpacity="0.5" />
        <stop offset="0.3" stopColor="#fff3d6" stopOpacity="0.16" />
        <stop offset="0.6" stopColor="#fff3d6" stopOpacity="0.04" />
        <stop offset="1" stopColor="#fff3d6" stopOpacity="0" />
      </radialGradient>
      <radialGradient id={`${id}fire`}>
        <stop stopColor="#ffb055" stopOpacity="0.8" />
        <stop offset="0.2" stopColor="#ff8a33" stopOpacity="0.36" />
        <stop offset="0.55" stopColor="#f0641f" stopOpacity="0.1" />
        <stop offset="1" stopColor="#f0641f" stopOpacity="0" />
      </radialGradient>
      <path fill={`url(#${id}sky)`} d={`M0 0H${WIDTH}V${HEIGHT}H0z`} />
      {land.stars.map(({ x, y, size }) => (
        <circle key={x} cx={x} cy={y} r={size} fill="#fff3e2" opacity={0.2 + size / 2.5} />
      ))}
      <circle cx={moon.x} cy={moon.y} r={moon.size * 7} fill={`url(#${id}moon)`} />
      <circle cx={moon.x} cy={moon.y} r={moon.size} fill="#fff3d6" />
      <path fill={dusk.far} d={land.far} />
      <path fill={`url(#${id}haze)`} d={land.far} />
      <g transform={`translate(${landmark.x} ${landmark.y})`}>
        <path fill={dusk.hills} d={outline} />
        <path fill="#ffc36b" d={windows} />
      </g>
      <path fill={dusk.hills} d={land.hills} />
      <path
        fill={dusk.wood}
        d={`M0 ${GROUND + 4}Q${WIDTH / 2} ${GROUND - 8} ${WIDTH} ${GROUND + 4}V${HEIGHT}H0z`}
      />
      <path fill={dusk.wood} d={land.pines.map(pineOutline).join("")} />
      <g transform={`translate(${camp} ${GROUND + 4})`}>
        <ellipse rx="210" ry="120" fill={`url(#${id}fire)`} />
        <Camp people={people} />
      </g>
    </svg>
  );
}
