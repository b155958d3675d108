import { placeInitials } from "../../../foundation/avatars/faces";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { LetterBadge } from "../../../foundation/rows/LetterBadge";
import styles from "./GuildPlate.module.css";

/** Stands for a server on Discord, beside its name. */
export const GuildPlate = ({ name }: { name: string }) => (
  <LetterBadge color="var(--tile)" ink="var(--on-tile)">
    <span className={styles.letters}>
      <EmojiText text={placeInitials(name)} />
    </span>
  </LetterBadge>
);
