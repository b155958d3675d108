import { useCallback } from "react";
import type { Message } from "../../../../bridge/records/Message";
import { onlyEmoji } from "../../../foundation/emoji/custom/inText";
import { WithCustomEmoji } from "../../../foundation/emoji/custom/WithCustomEmoji";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { isJumbo } from "../../../foundation/emoji/inText";
import { fontOf } from "../../../foundation/look/fontOf";
import { FormattedText, type RenderText } from "../../../foundation/text/FormattedText";
import { deletedText } from "../../basics/messages";
import { fullTime } from "../../basics/times";
import styles from "./Content.module.css";
import { MentionText } from "./MentionText";

const ACCENT = /\p{M}/u;

export interface BodyProps {
  message: Message;
  /** As it is shown, which is not always as it is stored. */
  body: string;
  queued: boolean;
  title: string | undefined;
}

export function BodyText({ message, body, queued, title }: BodyProps) {
  const { emojis, editedAt } = message;
  const jumbo = !queued && (isJumbo(body) || onlyEmoji(body, emojis));

  const renderText = useCallback<RenderText>(
    (run) => {
      const plain: RenderText = (text, key) =>
        text.includes("@") ? (
          <MentionText key={key} text={text} message={message} />
        ) : (
          <EmojiText key={key} text={text} />
        );
      return <WithCustomEmoji text={run} refs={message.emojis} jumbo={jumbo} renderText={plain} />;
    },
    [message, jumbo],
  );

  return (
    <div
      className={`${styles.body} ${jumbo ? "emoji-jumbo" : (fontOf(body) ?? "")}`}
      title={title}
      data-accents={ACCENT.test(body) || undefined}
    >
      <FormattedText text={body} emojis={emojis} renderText={renderText} />
      {editedAt && (
        <span className={styles.edited} title={`Edited ${fullTime(editedAt)}`}>
          {" (edited)"}
        </span>
      )}
    </div>
  );
}

export const DeletedText = ({ message }: BodyProps) => (
  <p className={styles.deleted}>{deletedText(message)}</p>
);
