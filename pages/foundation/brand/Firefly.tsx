import picture from "../../../resources/firefly.svg";
import styles from "./Firefly.module.css";

interface Props {
  /** In pixels; the picture is three quarters as high. */
  width: number;
  glowing?: boolean;
  /** Beats its wings, and its glow swells and shrinks. */
  flying?: boolean;
}

/** Nimbro's firefly. It only adorns, so it has no name to read out. */
export function Firefly({ width, glowing, flying }: Props) {
  return (
    <span className={styles.firefly} style={{ width }}>
      {(glowing || flying) && <span className={flying ? styles.swelling : styles.glow} />}
      <img src={flying ? `${picture}#flying` : picture} alt="" draggable={false} />
    </span>
  );
}
