import { prefersLessMotion } from "../../../foundation/motion/lessMotion";
import { FireflySprite } from "./FireflySprite";
import styles from "./WanderingFireflies.module.css";
import { TURN_MS, WANDERERS } from "./wandering";

/**
 * The browser flies each by itself, and the page sleeps meanwhile. Only one is on its way at a time: all
 * between two that are would be drawn again in every frame.
 */
function flyInTurn(sky: HTMLElement | null) {
  if (!sky || prefersLessMotion()) return;
  let flight: Animation | undefined;
  let timer: ReturnType<typeof setTimeout>;
  /** Each way ends where it began, and slowly: nobody sees it change over. */
  function setOut(turn: number): void {
    flight?.cancel();
    const place = turn % WANDERERS.length;
    const pace = { duration: TURN_MS, iterations: Number.POSITIVE_INFINITY };
    flight = sky?.children[place]?.animate(WANDERERS[place]?.way ?? [], pace);
    timer = setTimeout(setOut, TURN_MS, turn + 1);
  }
  setOut(0);
  // Left to run when its firefly has gone, a flight would keep the page awake.
  return () => {
    clearTimeout(timer);
    flight?.cancel();
  };
}

export const WanderingFireflies = () => (
  <div ref={flyInTurn}>
    {WANDERERS.map(({ x, y, width, way }) => (
      <div
        key={x}
        className={styles.fly}
        style={{ left: `${x}%`, top: `${y}%`, transform: String(way[0]?.transform) }}
      >
        <FireflySprite width={width} />
      </div>
    ))}
  </div>
);
