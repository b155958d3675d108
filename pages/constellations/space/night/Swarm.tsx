import type { CSSProperties } from "react";
import { makeSwarm } from "../../basics/ways/seeds";
import { FireflySprite } from "../../home/art/FireflySprite";
import styles from "./Swarm.module.css";

const FLIES = makeSwarm();

/** Fireflies that fly home over the whole window. */
export const Swarm = () => (
  <div className={styles.swarm} aria-hidden="true">
    {FLIES.map(({ width, y, delay, duration, drift, bob, flap }) => {
      const style = {
        top: `${y}%`,
        "--delay": `${delay}ms`,
        "--duration": `${duration}ms`,
        "--bob": `${bob}ms`,
      } as CSSProperties;
      return (
        <div key={delay} className={styles.fly} style={style}>
          <div data-drift={drift}>
            <div className={styles.bob}>
              <FireflySprite width={width} flap={flap} />
            </div>
          </div>
        </div>
      );
    })}
  </div>
);
