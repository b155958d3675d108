import { EmojiText } from "../../../foundation/emoji/EmojiText";
import styles from "./GuildPlate.module.css";
import { guildInitials } from "./pairing";

/** Stands for a server on Discord, beside its name. */
export const GuildPlate = ({ name }: { name: string }) => (
  <span aria-hidden="true" className={styles.plate}>
    {/* In one line, of whatever they are made. */}
    <span>
      <EmojiText text={guildInitials(name)} />
    </span>
  </span>
);
