import type { SkyEntry } from "../../../../bridge/records/constellations/ConstellationCard";
import styles from "./StarChart.module.css";
import { starChartFor } from "./stars";

const NEWS = "#ffd27a";

interface Props {
  id: string;
  sky: readonly SkyEntry[];
  color: string;
  /** In pixels, where there is room for it. */
  width: number;
  height: number;
}

/** A constellation as one would see it at night, with a star for each nebula. */
export function StarChart({ id, sky, color, width, height }: Props) {
  const stars = starChartFor(id, sky).map(({ x, y, ...star }) => ({
    ...star,
    x: x * width,
    y: y * height,
    radius: star.big ? 3.4 : 2.2,
  }));
  const viewBox = `0 0 ${width} ${height}`;
  const news = stars.filter(({ bright }) => bright);
  return (
    <div className={styles.chart} style={{ height }}>
      <svg viewBox={viewBox} aria-hidden="true">
        <polyline
          points={stars.map(({ x, y }) => `${x},${y}`).join(" ")}
          fill="none"
          stroke={color}
          strokeOpacity={0.32}
          strokeWidth={1.2}
        />
        <g fill={color}>
          {stars.map(({ x, y, radius, big, bright }) => (
            <g key={x}>
              {(big || bright) && (
                <circle cx={x} cy={y} r={3.2 * radius} opacity={bright ? 0.28 : 0.16} />
              )}
              {!bright && <circle cx={x} cy={y} r={radius} />}
            </g>
          ))}
        </g>
      </svg>
      {/* Apart, so that nothing else is painted anew while they twinkle. */}
      {news.length > 0 && (
        <svg viewBox={viewBox} className={styles.news} fill={NEWS} aria-hidden="true">
          {news.map(({ x, y, radius }) => (
            <circle key={x} cx={x} cy={y} r={radius} />
          ))}
        </svg>
      )}
    </div>
  );
}
