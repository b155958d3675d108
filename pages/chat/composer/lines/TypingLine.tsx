import { useShallow } from "zustand/react/shallow";
import { Dots } from "../../../foundation/controls/Dots";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { typingText } from "../../basics/titles";
import { type ChatState, useChatState } from "../../conversation/chat";
import styles from "./lines.module.css";

const typingNames = ({ typingIds, conversation }: ChatState) =>
  typingIds.flatMap((id) => conversation.members.find((one) => one.id === id)?.displayName ?? []);

/** Keeps its room while nobody types, so that the messages stay where they are. */
export function TypingLine() {
  const names = useChatState(useShallow(typingNames));
  const [first] = names;
  const boldName = names.length === 1 ? (first ?? "") : "";

  return (
    <p className={styles.typing} aria-live="polite">
      {names.length > 0 && (
        <>
          <Dots />
          <span>
            <strong>
              <EmojiText text={boldName} />
            </strong>
            <EmojiText text={typingText(names).slice(boldName.length)} />
          </span>
        </>
      )}
    </p>
  );
}
