/*
 * Draws each ping at its own place on the map, as a ring and a dot with a name above.
 * `useWordSize` sets the font size on the outer group, so zooming needs no new drawing of the
 * pings.
 */
import type { TablePing } from "../../../basics/cues";
import type { PanZoom } from "../../../basics/map/panZoom";
import styles from "./Pings.module.css";
import { useWordSize } from "./useWordSize";

interface Props {
  /** Of this scene. */
  pings: TablePing[];
  nameOf: (userId: string) => string;
  panZoom: PanZoom;
}

/** The spots that people point at. */
export const Pings = ({ pings, nameOf, panZoom }: Props) => (
  <g ref={useWordSize(panZoom, 16)}>
    {pings.map(({ id, userId, x, y }) => (
      <g key={id} className={styles.ping} transform={`translate(${x} ${y})`}>
        <circle className={styles.ring} r={18} />
        <circle className={styles.dot} r={6} />
        <text y={-26}>{nameOf(userId)}</text>
      </g>
    ))}
  </g>
);
