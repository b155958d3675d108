/*
 * Shows the games panel under a header with a close button, choosing between the user's own list
 * and someone else's. Only the latter is given an id and a name.
 */
import { CloseButton } from "../../foundation/controls/CloseButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { firstWord } from "../basics/names";
import { MyList } from "./MyList";
import styles from "./panel.module.css";
import { TheirList } from "./TheirList";

export interface Props {
  userId: string;
  /** The display name of whose games they are. */
  name: string;
  isMe: boolean;
  onClose: () => void;
}

/**
 * Shared through the export, so that other places can name the panel in the same words as its
 * heading.
 */
export const gamesTitle = ({ name, isMe }: Pick<Props, "name" | "isMe">) =>
  isMe ? "My games" : `${firstWord(name)}'s games`;

/**
 * The key on TheirList makes React start it afresh for another user, so no state from the previous
 * person's list carries over.
 */
export function GamesView({ userId, name, isMe, onClose }: Props) {
  return (
    <>
      <header className={styles.head}>
        <h2>
          <EmojiText text={gamesTitle({ name, isMe })} />
        </h2>
        <CloseButton onClick={onClose} />
      </header>
      {isMe ? <MyList /> : <TheirList key={userId} userId={userId} name={firstWord(name)} />}
    </>
  );
}
