import type { ReactNode } from "react";
import { type PanZoom, useDrawnByView } from "../../../basics/map/panZoom";
import styles from "./tools.module.css";

interface Props {
  panZoom: PanZoom;
  children: ReactNode;
}

/** Lines and labels over the map, as large at any zoom. */
export function Marks({ panZoom, children }: Props) {
  const all = useDrawnByView<SVGGElement>(panZoom, ({ style }, { z }) =>
    style.setProperty("--pixel", String(1 / z)),
  );
  return (
    <g ref={all} className={styles.marks}>
      {children}
    </g>
  );
}
