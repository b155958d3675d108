import { memo } from "react";
import { EmojiPlace } from "../../foundation/emoji/custom/place";
import { Notices } from "../composer/lines/notes";
import type { ChatViewProps } from "../conversation/ChatViewProps";
import { ChatContext } from "../conversation/chat";
import type { ChatHands } from "../conversation/createChat";
import { useChatHands } from "../conversation/useChatHands";
import { PhotoViewing } from "../viewer/PhotoViewing";
import styles from "./MiniChat.module.css";
import { MiniComposer } from "./MiniComposer";
import { MiniList } from "./MiniList";
import { type Opened, useLitMessage } from "./useLitMessage";

interface Props extends ChatViewProps {
  /** What the chat is called here. */
  title: string;
  opened: Opened;
}

/**
 * The newest messages of a chat, and a line to answer in: the inside of a small window. It stands open
 * beside what its person does, and so counts as read without the focus. Made anew for each chat.
 */
export function MiniChat({ title, opened, ...props }: Props) {
  const hands = useChatHands({ ...props, readsUnfocused: true });
  useLitMessage(hands.chat, opened);
  return (
    <ChatContext value={hands.chat}>
      <EmojiPlace value={props.nebula?.constellationId ?? null}>
        <Inside hands={hands} title={title} />
      </EmojiPlace>
    </ChatContext>
  );
}

/** New inputs pass it by: each piece picks its own from the chat's store. */
const Inside = memo(function Inside({ hands, title }: { hands: ChatHands; title: string }) {
  return (
    <>
      <MiniList hands={hands} />
      <div className={styles.foot}>
        <Notices />
        <MiniComposer title={title} />
      </div>
      <PhotoViewing />
    </>
  );
});

/** Stands in its place until it is known. */
export function NoMiniChat({ title, text }: { title: string; text: string }) {
  const label = `Message ${title}`;
  return (
    <>
      <p className={styles.note}>{text}</p>
      <div className={styles.foot}>
        <div className={styles.box}>
          <input disabled className={styles.field} aria-label={label} placeholder={label} />
        </div>
      </div>
    </>
  );
}
