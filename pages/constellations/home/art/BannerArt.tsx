import { useState } from "react";
import { constellationBannerUrl } from "../../../foundation/mediaAddresses";
import { accentOf, accentStyle } from "../../basics/colors";
import styles from "./BannerArt.module.css";

interface Dot {
  /** As parts of width and height. */
  x: number;
  y: number;
  radius: number;
  /** The accent, if there is none. */
  color?: string;
}

/** A line runs through them. */
const POINTS: readonly Dot[] = [
  { x: 0.13, y: 0.72, radius: 3 },
  { x: 0.34, y: 0.42, radius: 2.5, color: "#f5ede6" },
  { x: 0.53, y: 0.55, radius: 3.5 },
  { x: 0.73, y: 0.23, radius: 4 },
  { x: 0.89, y: 0.45, radius: 2.5, color: "#f5ede6" },
];

const FAINT_STARS: readonly Dot[] = [
  { x: 0.24, y: 0.17, radius: 1.2, color: "#e9d5c4" },
  { x: 0.65, y: 0.81, radius: 1.2, color: "#e9d5c4" },
  { x: 0.92, y: 0.78, radius: 1.5, color: "#f9b26b" },
];

interface Props {
  /** A constellation. */
  of: { id: string; bannerVersion: string | null; accent: string | null };
  /** In pixels. It fills what is wider. */
  width: number;
  height: number;
}

/** Its picture, or a drawing in its accent where there is none or it does not load. */
export function BannerArt({ of, width, height }: Props) {
  const { id, bannerVersion } = of;
  const [failed, setFailed] = useState<string>();
  const address = bannerVersion && constellationBannerUrl(id, bannerVersion);
  if (address && address !== failed) {
    return (
      <img
        className={styles.picture}
        style={{ height }}
        src={address}
        alt=""
        draggable={false}
        onError={() => setFailed(address)}
      />
    );
  }

  const { color: accent } = accentOf(of);
  const line = POINTS.map(({ x, y }) => `${Math.round(x * width)},${Math.round(y * height)}`);
  return (
    <svg
      className={styles.drawing}
      style={{ height, ...accentStyle(of) }}
      viewBox={`0 0 ${width} ${height}`}
      preserveAspectRatio="xMidYMid slice"
      aria-hidden="true"
    >
      <polyline
        points={line.join(" ")}
        fill="none"
        stroke={accent}
        strokeWidth={1.4}
        opacity={0.55}
      />
      {[...POINTS, ...FAINT_STARS].map(({ x, y, radius, color = accent }) => (
        <circle key={x} cx={x * width} cy={y * height} r={radius} fill={color} />
      ))}
    </svg>
  );
}
