import type { Point } from "../../../basics/map/panZoom";
import type { MapPoint } from "../../../rules/map";
import styles from "./tools.module.css";

export const boxPath = (a: Point, b: Point) => `M${a.x} ${a.y}H${b.x}V${b.y}H${a.x}Z`;

export const pathThrough = (points: readonly MapPoint[]) =>
  `M${points.map(([x, y]) => `${x} ${y}`).join("L")}`;

/** With its round ends, a line without a length is a dot. */
export const dotsAt = (points: readonly MapPoint[]) =>
  points.map(([x, y]) => `M${x} ${y}h0`).join("");

interface Props {
  d: string;
  /** Of the line. Its shade, which keeps it readable on a bright map, is a little wider. */
  width: number;
  color: string;
  /** Lengths of its dashes and gaps. */
  dash?: string;
  fill?: string;
}

/** As wide and as long in its dashes at any zoom. */
export const Line = ({ d, width, color, dash, fill }: Props) => (
  <>
    <path className={styles.shade} d={d} style={{ strokeWidth: width + 3 }} />
    <path
      className={styles.line}
      d={d}
      style={{ stroke: color, strokeWidth: width, strokeDasharray: dash, fill }}
    />
  </>
);
