/*
 * Draws a decorative sky of 18 stars above a meadow, hidden from screen readers.
 */
import { Meadow } from "../../foundation/brand/Garden";
import styles from "./NightSky.module.css";

/**
 * Fixed multiples scatter the stars the same way on each render: star 3 gets left 11%, top 59% and
 * a delay of 1.5s. 37 shares no factor with 100, so each left value is unique and can be the key.
 */
const STARS = Array.from({ length: 18 }, (_, star) => ({
  left: `${(37 * star) % 100}%`,
  top: `${(53 * star) % 100}%`,
  animationDelay: `${(star % 6) * 0.5}s`,
}));

/** Small stars that drift over a meadow. */
export const NightSky = () => (
  <div className={styles.sky} aria-hidden="true">
    {STARS.map((star) => (
      <span key={star.left} style={star} />
    ))}
    <div>
      <Meadow />
    </div>
  </div>
);
