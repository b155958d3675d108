import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { FireflySprite } from "./FireflySprite";
import styles from "./WanderingFireflies.module.css";
import { ROUND_MS, WANDERERS } from "./wandering";

/** The browser flies it by itself, and the page sleeps meanwhile. */
const flyAlong = (way: Keyframe[]) => (fly: HTMLElement | null) => {
  if (!fly || fly.getAnimations().length > 0 || prefersLessMotion()) return;
  fly.animate(way, { duration: ROUND_MS, iterations: Number.POSITIVE_INFINITY });
};

/** Only one moves at a time. All between two that do would be drawn again in every frame. */
export const WanderingFireflies = () =>
  WANDERERS.map(({ x, y, width, way }) => (
    <div
      key={x}
      ref={flyAlong(way)}
      className={styles.fly}
      style={{ left: `${x}%`, top: `${y}%`, transform: String(way[0]?.transform) }}
    >
      <FireflySprite width={width} />
    </div>
  ));
