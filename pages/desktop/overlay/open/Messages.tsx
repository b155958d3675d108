import { useRef } from "react";
import type { Conversation } from "../../../../bridge/records/Conversation";
import type { Message } from "../../../../bridge/records/Message";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { FormattedText } from "../../../foundation/text/FormattedText";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { useMe } from "../state/me";
import { useMessages } from "../state/messages";
import { isWritten, lineOf, useNameOf } from "../state/texts";
import styles from "./Messages.module.css";
import pane from "./pane.module.css";

const withEmoji = (text: string, key: string) => <EmojiText key={key} text={text} />;

/** Of a card and of what has no text of its own, a short line. */
function Words({ message }: { message: Message }) {
  const { deleted, body, gif, poll, game, emojis } = message;
  if (deleted || gif || poll || game || !body) return <EmojiText text={lineOf(message)} />;
  return <FormattedText text={body} emojis={emojis} renderText={withEmoji} />;
}

function showEnd(list: HTMLElement): void {
  const { scrollHeight, clientHeight } = list;
  // Keys scroll it only where Tab can reach it.
  list.tabIndex = scrollHeight > clientHeight ? 0 : -1;
  list.scrollTo(0, scrollHeight);
}

/** The newest messages of a chat, at their end. */
export function Messages({ chat }: { chat: Conversation }) {
  const list = useRef<HTMLDivElement>(null);
  const messages = useMessages((all) => all.get(chat.id));
  const me = useMe(({ me }) => me?.id);
  const nameOf = useNameOf();
  useAfterChange(`${chat.id} ${messages?.at(-1)?.id}`, () => {
    if (list.current) showEnd(list.current);
  });

  if (!messages?.length) {
    return <p className={pane.none}>{messages ? "Say hello!" : "Loading…"}</p>;
  }
  const written = messages.filter(isWritten);
  return (
    <div ref={list} className={styles.messages} role="log" aria-label="Messages">
      {written.map((message, index) => {
        const { id, senderId, deleted } = message;
        const isMine = senderId === me;
        const starts = written[index - 1]?.senderId !== senderId;
        return (
          <div
            key={id}
            className={styles.message}
            data-mine={isMine}
            data-deleted={deleted}
            data-starts={starts}
          >
            {starts && !isMine && chat.kind === "group" && (
              <p className={styles.sender}>
                <EmojiText text={nameOf(senderId)} />
              </p>
            )}
            <div className={styles.bubble}>
              <Words message={message} />
            </div>
          </div>
        );
      })}
    </div>
  );
}
