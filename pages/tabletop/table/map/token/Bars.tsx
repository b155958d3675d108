import type { Token } from "../../../../../bridge/records/tabletop/Token";
import { barPct, hpColor } from "./looks";
import styles from "./token.module.css";

/** From one bar to the next. */
export const BAR_STEP = 7;

interface Props {
  bars: Token["bars"];
  /** Of the token. */
  width: number;
  bottom: number;
}

export function Bars({ bars, width, bottom }: Props) {
  const length = Math.max(26, 0.72 * width);
  const shown = bars.flatMap((bar, place) => (bar ? { ...bar, place } : []));
  return shown.map(({ place, ...bar }) => {
    const percent = barPct(bar);
    const box = { x: -length / 2, y: bottom - 2 + BAR_STEP * place, height: 5, rx: 2.5 };
    // The first is for health, and tells by its colour how that is.
    const fill = place === 0 ? hpColor(percent) : bar.color;
    return (
      <g key={place}>
        <rect className={styles.track} width={length} {...box} />
        <rect className={styles.bar} style={{ width: (length * percent) / 100, fill }} {...box} />
      </g>
    );
  });
}
