import type { ReactNode } from "react";
import type { MapPoint } from "../../../rules/map";
import styles from "./tools.module.css";

/** Drawn in pixels of the window, from that place of the map on. */
export const Label = ({ at: [x, y], children }: { at: MapPoint; children: ReactNode }) => (
  <g transform={`translate(${x} ${y})`}>
    <g className={styles.label}>{children}</g>
  </g>
);
