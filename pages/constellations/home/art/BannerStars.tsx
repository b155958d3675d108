import { hashOf } from "../../../foundation/text/hash";
import { themeOf } from "../../basics/colors";
import styles from "./BannerStars.module.css";

interface Props {
  id: string;
  color: string;
}

/** Three stars, which stand a little differently for each constellation. */
export function BannerStars({ id, color }: Props) {
  const { star, glow } = themeOf(color);
  const hash = hashOf(id);
  const shift = (turn: number, span: number) => ((hash >> (3 * turn)) % span) - span / 2;
  return (
    <div className={styles.stars} aria-hidden="true">
      <i style={{ left: 30 + shift(1, 20), top: 22 + shift(2, 10), width: 3, background: glow }} />
      <i
        style={{
          left: 138 + shift(3, 40),
          top: 40 + shift(4, 12),
          width: 2,
          background: star,
        }}
      />
      <i
        style={{
          right: 50 + shift(5, 30),
          top: 18 + shift(6, 10),
          width: 4,
          background: glow,
          boxShadow: `0 0 10px 3px color-mix(in srgb, ${glow} 45%, transparent)`,
        }}
      />
    </div>
  );
}
