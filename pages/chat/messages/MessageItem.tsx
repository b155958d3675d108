import { type ComponentProps, memo, useState } from "react";
import { useShallow } from "zustand/react/shallow";
import type { Message } from "../../../bridge/records/Message";
import { CheckIcon } from "../../foundation/icons/forms";
import { useTimeZone } from "../../foundation/time/minuteClock";
import { mentionsMe } from "../basics/mentions";
import { deletedText, textOf } from "../basics/messages";
import { clockTime, fullTime } from "../basics/times";
import { useChat, useRowState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import styles from "./MessageItem.module.css";
import { Author } from "./row/Author";
import { Content } from "./row/Content";
import { Extra } from "./row/Extra";
import { LanternTag } from "./row/Lantern";
import { PendingLine } from "./row/PendingLine";
import { Reactions } from "./row/Reactions";
import { ReplyQuote } from "./row/ReplyQuote";
import { authorOf, shownBody } from "./rules";
import { Toolbar } from "./toolbar/Toolbar";

interface Props {
  item: ListItem;
  /** It may stand under the face and the name of the row above. */
  follows: boolean;
}

/** One message with all that belongs to it. */
export const MessageItem = memo(function MessageItem({ item, follows }: Props) {
  const { nameOf } = useChat();
  const { message, pending } = item;
  const { id, createdAt, deleted } = message;
  const { mine, editing, highlighted, isAnswer, body, namesMe } = useRowState(
    useShallow((state) => ({
      mine: message.senderId === state.me.id,
      editing: state.editingId === id,
      highlighted: state.highlightId === id,
      isAnswer: state.threadMode?.answerMessageId === id,
      body: shownBody(message, state),
      namesMe: mentionsMe(message, state.me.id, state.myRoleIds),
    })),
  );
  useTimeZone();
  const grouped = follows && !isAnswer;
  const standing = !pending && !deleted;

  const readAloud = () => {
    const text = deleted
      ? deletedText(message)
      : textOf({ body, attachments: message.attachments });
    return `${authorOf(message, nameOf(message.senderId))}: ${text}, ${clockTime(createdAt)}`;
  };

  return (
    <Frame
      actsOn={standing && !editing ? message : null}
      readAloud={readAloud}
      data-message-id={id}
      data-pending={pending ? (pending.failed ? "failed" : "sending") : undefined}
      data-slow={(pending?.slow && !pending.failed) || undefined}
      data-grouped={grouped || undefined}
      data-editing={editing || undefined}
      data-highlighted={highlighted || undefined}
      data-mentioned={(namesMe && standing && !mine) || undefined}
      data-answer={(isAnswer && standing) || undefined}
    >
      {message.replyTo && <ReplyQuote quote={message.replyTo} />}
      {isAnswer && standing && (
        <p className={styles.answer}>
          <CheckIcon size={14} />
          Marked as the answer
        </p>
      )}
      {!grouped && <Author message={message} mine={mine} />}
      {grouped && !pending && (
        <time className={styles.time} dateTime={createdAt} title={fullTime(createdAt)}>
          {clockTime(createdAt)}
        </time>
      )}
      <Content item={item} body={body} editing={editing} grouped={grouped} />
      {!deleted && <Extra message={message} body={body} />}
      {message.lantern && standing && <LanternTag fadeAt={message.lanternFadeAt} />}
      {pending && <PendingLine tempId={item.key} {...pending} />}
      {message.reactions.length > 0 && <Reactions message={message} />}
    </Frame>
  );
});

interface FrameProps extends ComponentProps<"article"> {
  actsOn: Message | null;
  /** What is said of the row when it gets the focus. */
  readAloud: () => string;
}

/** Wakes the toolbar when pointer or focus first comes, without drawing the content again. */
function Frame({ actsOn, readAloud, children, ...row }: FrameProps) {
  const [awake, setAwake] = useState(false);
  const wake = () => setAwake(true);
  return (
    <article
      className={`message ${styles.row}`}
      tabIndex={-1}
      aria-label={awake ? readAloud() : undefined}
      data-awake={awake || undefined}
      onPointerEnter={wake}
      onFocus={wake}
      {...row}
    >
      {children}
      {actsOn && <Toolbar message={actsOn} awake={awake} />}
    </article>
  );
}
