/*
 * Lays a scene's drawing under its fireflies. `Art` looks the kind up in `PICTURES`, defines one
 * glow gradient, and gives its id to the drawing and to each `SceneFirefly`.
 */
import { useId } from "react";
import styles from "./Art.module.css";
import { PICTURES } from "./pictures";
import { SceneFirefly } from "./SceneFirefly";

export type SceneKind = keyof typeof PICTURES;

/** The picture of an empty scene. It only adorns, so it has no name to read out. */
export function Art({ kind }: { kind: SceneKind }) {
  // An id counts for the whole document, so each `Art` on the screen needs its own for its
  // `url(#…)` fills.
  const glow = useId();
  const { drawing, lights } = PICTURES[kind];
  return (
    <div className={styles.art}>
      <svg viewBox="0 0 170 150" aria-hidden="true">
        <radialGradient id={glow}>
          <stop offset="0" stopColor="#fff3b0" />
          <stop offset="0.28" stopColor="#ffc94d" stopOpacity="0.7" />
          <stop offset="0.6" stopColor="#ff9d33" stopOpacity="0.2" />
          <stop offset="1" stopColor="#ff9d33" stopOpacity="0" />
        </radialGradient>
        <circle className={styles.dusk} cx="85" cy="76" r="66" />
        {drawing(glow)}
      </svg>
      {lights.map((light) => (
        <SceneFirefly key={`${light.x} ${light.y}`} glow={glow} {...light} />
      ))}
    </div>
  );
}
