import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./GuildPlate.module.css";
import { guildInitials } from "./pairing";

/** Stands for a server on Discord, beside its name. */
export const GuildPlate = ({ name }: { name: string }) => (
  <span aria-hidden="true" className={styles.plate}>
    <EmojiText text={guildInitials(name)} />
  </span>
);
