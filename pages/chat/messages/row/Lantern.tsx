// A lantern message glows until it is read, and then fades away.
import { type ReactNode, useMemo } from "react";
import { LanternIcon } from "../icons";
import styles from "./Notes.module.css";

type FadeTime = string | null | undefined;

const lanternStyle = (fadeAt: FadeTime) =>
  fadeAt ? { animationDuration: `${Math.max(0, Date.parse(fadeAt) - Date.now())}ms` } : undefined;

export function LanternGlow({ fadeAt, children }: { fadeAt: FadeTime; children: ReactNode }) {
  // Worked out once: a new duration would make the running fade jump.
  const fade = useMemo(() => lanternStyle(fadeAt), [fadeAt]);
  return (
    <div className={styles.glow} data-fading={fade && true} style={fade}>
      {children}
    </div>
  );
}

export function LanternTag({ fadeAt }: { fadeAt: FadeTime }) {
  return (
    <p className={styles.lantern} data-fading={fadeAt ? true : undefined}>
      <LanternIcon size={14} />
      {fadeAt ? "Fading away…" : "Lantern · fades once read"}
    </p>
  );
}
