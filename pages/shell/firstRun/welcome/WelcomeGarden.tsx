import type { CSSProperties } from "react";
import { Firefly } from "../../../foundation/brand/Firefly";
import { Garden } from "../../../foundation/brand/Garden";
import styles from "./WelcomeGarden.module.css";

/** In percent of the panel: where the firefly rests at each step, and leaves a light. */
const PERCHES = [
  { x: 22, y: 62 },
  { x: 46, y: 40 },
  { x: 20, y: 22 },
  { x: 40, y: 12 },
];

const at = ({ x, y }: { x: number; y: number }) => ({ "--x": x, "--y": y }) as CSSProperties;

/** Beside the steps. With each of them the firefly flies on, and the garden has one more light. */
export function WelcomeGarden({ step }: { step: number }) {
  const perch = PERCHES[step - 1];
  return (
    <div aria-hidden="true" className={styles.panel}>
      <div className={styles.garden}>
        <Garden />
      </div>
      {PERCHES.map((place, index) => (
        <span
          key={place.y}
          className={styles.light}
          style={at(place)}
          data-lit={index < step - 1}
        />
      ))}
      {perch && (
        <span className={styles.firefly} style={at(perch)}>
          <Firefly width={112} glowing />
        </span>
      )}
    </div>
  );
}
