import { memo } from "react";
import { WithCustomEmoji } from "../../foundation/emoji/custom/WithCustomEmoji";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { withoutSpoilers } from "../../foundation/text/grammar/blocks";
import { shortBody } from "../../foundation/text/previews";
import { kindOf } from "../attachments/layout";
import { Photos, Sticker } from "../attachments/pictures";
import { VoiceBubble } from "../attachments/voice/VoiceBubble";
import { attachmentSummary } from "../basics/attachments";
import { deletedText } from "../basics/messages";
import { useChat, useChatState, useRowState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import { useMeId, useShortName } from "../messages/picks";
import { PendingLine } from "../messages/row/PendingLine";
import { openPhoto, PREPARES_VIEWER } from "../viewer/viewing";
import styles from "./Bubble.module.css";

interface Props {
  item: ListItem;
  /** Somebody else had written the message above. */
  isTurn: boolean;
}

/** What somebody says in a direct chat or a group: on the side of whoever it is from. */
export const Bubble = memo(function Bubble({ item, isTurn }: Props) {
  const { message, pending } = item;
  const { id, senderId, body, attachments, deleted, gif, poll, game, emojis } = message;
  const chat = useChat();
  const { conversationId } = chat;
  const isMine = useMeId() === senderId;
  const name = useShortName(senderId);
  const isGroup = useChatState(({ conversation }) => conversation.kind === "group");
  const lit = useRowState(({ highlightId }) => highlightId === id);

  const all = (kind: ReturnType<typeof kindOf>) =>
    deleted ? [] : attachments.filter((attachment) => kindOf(attachment) === kind);
  const photos = all("photo");
  const others = attachmentSummary([...all("video"), ...all("file")]);
  const words = gif || poll || game ? shortBody(body) : withoutSpoilers(body, emojis);
  return (
    <article
      className={styles.row}
      data-message-id={id}
      data-mine={isMine}
      data-turn={isTurn}
      data-highlighted={lit || undefined}
      data-pending={pending ? (pending.failed ? "failed" : "sending") : undefined}
    >
      {isGroup && isTurn && !isMine && (
        <p className={styles.name}>
          <EmojiText text={name} />
        </p>
      )}
      {all("voice").map((voice) => (
        <VoiceBubble key={voice.id} conversationId={conversationId} attachment={voice} />
      ))}
      {all("sticker").map((sticker) => (
        <span key={sticker.id} className={styles.sticker}>
          <Sticker conversationId={conversationId} attachment={sticker} />
        </span>
      ))}
      {photos.length > 0 && (
        <div className={styles.photos} {...PREPARES_VIEWER}>
          <Photos
            conversationId={conversationId}
            photos={photos}
            onOpenPhoto={(opened, index) => openPhoto(chat, opened, index)}
          />
        </div>
      )}
      {deleted ? (
        <p className={`${styles.words} ${styles.deleted}`}>{deletedText(message)}</p>
      ) : (
        (words || others) && (
          <div className={styles.words}>
            <WithCustomEmoji
              text={words}
              refs={emojis}
              renderText={(run, key) => <EmojiText key={key} text={run} />}
            />
            {others && <p className={styles.files}>{others}</p>}
          </div>
        )
      )}
      {pending && <PendingLine tempId={item.key} {...pending} />}
    </article>
  );
});
