import type { Character } from "../../../bridge/records/tabletop/Character";
import { colorsFor } from "../../foundation/avatars/faces";
import { fileUrl } from "./client";
import { initial } from "./initial";
import styles from "./Portrait.module.css";

interface Props {
  character: Pick<Character, "id" | "name" | "portraitFileId">;
  /** In pixels. */
  size?: number;
  /** Players and their friends, or those that they fight. */
  ring?: "good" | "danger";
}

/** The words beside it name the character. */
export function Portrait({ character, size = 64, ring }: Props) {
  const { id, name, portraitFileId } = character;
  const [background, color] = colorsFor(id);
  return (
    <span
      aria-hidden="true"
      className={styles.portrait}
      data-ring={ring}
      style={{ width: size, height: size, background, color, fontSize: Math.round(size * 0.38) }}
    >
      {portraitFileId ? <img src={fileUrl(portraitFileId)} alt="" /> : initial(name)}
    </span>
  );
}
