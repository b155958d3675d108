import type { ReactNode } from "react";
import type { ConstellationMark } from "../../../../bridge/records/Board";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { stripColorsOf } from "../../basics/colors";
import styles from "./Subject.module.css";

interface Props {
  constellation: ConstellationMark;
  line: string;
  heading?: "h2" | "h3";
  /** The colour of a ring around its icon. Only what is one's own has one. */
  ring?: string;
  /** After its name, such as a button. */
  children?: ReactNode;
}

/** Which constellation a card is about. */
export function Subject({ constellation, line, heading: Name = "h3", ring, children }: Props) {
  const { id, name, color, iconVersion } = constellation;
  const colors = ring ? stripColorsOf(color) : undefined;
  return (
    <div className={styles.subject}>
      <span className={styles.icon} style={{ color: ring }} data-ringed={ring !== undefined}>
        <ConstellationIcon {...{ id, name, color, iconVersion, colors }} size={44} />
      </span>
      <div className={styles.words}>
        <Name className={styles.name}>
          <EmojiText text={name} />
        </Name>
        <p className={styles.line}>
          <EmojiText text={line} />
        </p>
      </div>
      {children}
    </div>
  );
}
