/*
 * Draws one game as a toggle button in a list. Whether it is picked is decided by the parent,
 * which hears of a press by name.
 */
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { GameArt } from "../../../people/basics/GameArt";
import styles from "./games.module.css";

interface Props {
  name: string;
  cover?: string | null;
  /** In place of the name. */
  title?: string;
  /**
   * Gives way to “✓ Picked” while the game is picked.
   */
  about?: string | number | null;
  isPicked: boolean;
  /**
   * Gets the name, not the title: the row “Add “go”” reports "go".
   */
  onToggle: (name: string) => void;
}

export const GameChoice = ({ name, cover, title = name, about, isPicked, onToggle }: Props) => (
  <li>
    <button type="button" aria-pressed={isPicked} onClick={() => onToggle(name)}>
      <GameArt name={name} cover={cover} size={30} flat />
      <span className={styles.name}>
        <EmojiText text={title} />
      </span>{" "}
      <span className={styles.about}>{isPicked ? "✓ Picked" : about}</span>
    </button>
  </li>
);
