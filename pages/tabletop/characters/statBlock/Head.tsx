/*
 * Draws the top of a stat block: portrait, name, a one-line subtitle worked out from the sheet, a
 * note on who sees it, and the button that closes it.
 */
import { CloseButton } from "../../../foundation/controls/CloseButton";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { CfIcon } from "../../basics/icons";
import { Portrait } from "../../basics/Portrait";
import type { Creature } from "./creature";
import styles from "./Head.module.css";
import { subtitleOf } from "./words";

interface Props {
  creature: Creature;
  onClose: () => void;
}

export function Head({ creature, onClose }: Props) {
  const { name, slug, character, sheet } = creature;
  // The portrait wants a character, which a monster of the rules has not got, so its slug serves
  // as the id. The picture is null even for a character that has one.
  const face = { id: character?.id ?? slug ?? "", name, portraitFileId: null };
  return (
    <header className={styles.head}>
      <Portrait character={face} size={56} ring="danger" />
      <div className={styles.words}>
        <h2>
          <EmojiText text={name} />
        </h2>
        <p>{subtitleOf(sheet)}</p>
        <p className={styles.secret}>
          <CfIcon name="lock" size={14} />
          Only game masters see this
        </p>
      </div>
      <CloseButton label="Close stat block" onClick={onClose} />
    </header>
  );
}
