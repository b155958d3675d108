import { CloseButton } from "../../foundation/controls/CloseButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { firstName } from "../basics/names";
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

const called = (name: string) => firstName({ displayName: name, username: name });

export const gamesTitle = ({ name, isMe }: Pick<Props, "name" | "isMe">) =>
  isMe ? "My games" : `${called(name)}'s games`;

export function GamesView({ userId, name, isMe, onClose }: Props) {
  return (
    <>
      <header className={styles.head}>
        <h2>
          <EmojiText text={gamesTitle({ name, isMe })} />
        </h2>
        <CloseButton onClick={onClose} />
      </header>
      {isMe ? <MyList /> : <TheirList key={userId} userId={userId} name={called(name)} />}
    </>
  );
}
