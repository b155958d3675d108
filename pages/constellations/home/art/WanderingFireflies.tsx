import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { FireflySprite } from "./FireflySprite";
import styles from "./WanderingFireflies.module.css";
import { ROUND_MS, WANDERERS } from "./wandering";

/**
 * The browser flies it by itself, and the page sleeps meanwhile. Left to run when the firefly has gone, it
 * would keep the page awake.
 */
const flyAlong = (way: Keyframe[]) => (fly: HTMLElement | null) => {
  if (!fly || prefersLessMotion()) return;
  const flight = fly.animate(way, { duration: ROUND_MS, iterations: Number.POSITIVE_INFINITY });
  return () => flight.cancel();
};

/** Each with its one `ref`: another would have it set out anew. */
const FLIES = WANDERERS.map(({ way, ...spot }) => ({
  ...spot,
  start: way[0]?.transform,
  ref: flyAlong(way),
}));

/** Only one moves at a time. All between two that do would be drawn again in every frame. */
export const WanderingFireflies = () =>
  FLIES.map(({ x, y, width, start, ref }) => (
    <div
      key={x}
      ref={ref}
      className={styles.fly}
      style={{ left: `${x}%`, top: `${y}%`, transform: String(start) }}
    >
      <FireflySprite width={width} />
    </div>
  ));
