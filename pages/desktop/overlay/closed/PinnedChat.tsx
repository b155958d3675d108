import type { Message } from "../../../../bridge/records/Message";
import { ListPinIcon } from "../../../chat/basics/ListPinIcon";
import { chatTitle } from "../../../chat/basics/titles";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useChats } from "../state/chats";
import { useMessages } from "../state/messages";
import { isWritten, lineOf, useNameOf } from "../state/texts";
import { PaneHead } from "./PaneHead";
import styles from "./PinnedChat.module.css";

const LINES = 4;
const NONE: readonly Message[] = [];

export function PinnedChat({ chatId }: { chatId: string }) {
  const chat = useChats((chats) => chats.find(({ id }) => id === chatId));
  const messages = useMessages((all) => all.get(chatId) ?? NONE);
  const nameOf = useNameOf();
  const last = messages.filter(isWritten).slice(-LINES);
  if (last.length === 0) return null;
  const title = chat ? chatTitle(chat) : "Pinned chat";
  return (
    <section className={styles.chat} aria-label={title}>
      <PaneHead icon={<ListPinIcon />} title={title} />
      {last.map((message) => (
        <p key={message.id}>
          <strong>
            <EmojiText text={nameOf(message.senderId)} />
          </strong>{" "}
          <bdi>
            <EmojiText text={lineOf(message)} />
          </bdi>
        </p>
      ))}
    </section>
  );
}
