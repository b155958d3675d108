import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./PartyBadge.module.css";

interface Props {
  /** In pixels. */
  size?: number;
  /** Of its own, in place of the plain plate's. */
  color?: string;
  /** Of up to five letters. */
  text: string;
}

/** A small plate with letters, for what has no picture here. The name stands beside it. */
export const PartyBadge = ({ size = 40, color, text }: Props) => (
  <span
    aria-hidden="true"
    className={styles.badge}
    style={{
      width: size,
      height: size,
      fontSize: size * (text.length > 3 ? 0.28 : 0.36),
      background: color,
    }}
  >
    <EmojiText text={text} />
  </span>
);
