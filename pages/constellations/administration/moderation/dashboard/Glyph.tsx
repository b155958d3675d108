import type { ComponentType } from "react";
import { roleColorsOf } from "../../../basics/colors";
import styles from "./Glyph.module.css";

interface Props {
  icon: ComponentType<{ size?: number }>;
  /** One of the colours of roles. */
  tone: string;
}

/** What something is about, on a small square. */
export function Glyph({ icon: Icon, tone }: Props) {
  const { badgeBg, badgeText } = roleColorsOf({ color: tone });
  return (
    <span className={styles.glyph} style={{ background: badgeBg, color: badgeText }}>
      <Icon size={16} />
    </span>
  );
}
