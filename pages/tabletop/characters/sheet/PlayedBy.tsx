import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useCf } from "../../basics/cf";
import { useWho } from "../useWho";
import styles from "./sheetWindow.module.css";

/** Whose character it is. */
export function PlayedBy({ characterId }: { characterId: string }) {
  const { ownerId } = useWho(characterId);
  const player = useCf(({ me, nameOf }) => (ownerId === me.id ? "you" : nameOf(ownerId)));
  return (
    ownerId && (
      <span className={styles.pill}>
        <EmojiText text={`Played by ${player}`} />
      </span>
    )
  );
}
