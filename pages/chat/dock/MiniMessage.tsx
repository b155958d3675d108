import { memo } from "react";
import type { Message } from "../../../bridge/records/Message";
import { WithCustomEmoji } from "../../foundation/emoji/custom/WithCustomEmoji";
import { FormattedText } from "../../foundation/text/FormattedText";
import { shortBody } from "../../foundation/text/previews";
import { useTimeZone } from "../../foundation/time/minuteClock";
import { VoiceBubble } from "../attachments/voice/VoiceBubble";
import { attachmentSummary } from "../basics/attachments";
import { deletedText } from "../basics/messages";
import { PollCard } from "../cards/PollCard";
import { useChat, useRowState } from "../conversation/chat";
import type { ListItem } from "../conversation/list/items";
import { useMeId, useShortName } from "../messages/picks";
import { Author } from "../messages/row/Author";
import { PendingLine } from "../messages/row/PendingLine";
import { shownBody } from "../messages/rules";
import styles from "./MiniMessage.module.css";
import { WithMentions } from "./WithMentions";

const FACE_SIZE = 32;

interface Props {
  item: ListItem;
  /** It stands under the face and the name of the row above. */
  follows: boolean;
}

/** What somebody says, to be read in passing: files are summed up, and nothing can be done to it. */
export const MiniMessage = memo(function MiniMessage({ item, follows }: Props) {
  const { message, pending } = item;
  const { id, senderId, attachments, deleted, poll } = message;
  const { conversationId } = useChat();
  const mine = useMeId() === senderId;
  const name = useShortName(senderId);
  const lit = useRowState(({ highlightId }) => highlightId === id);
  useTimeZone();
  return (
    <article
      className={styles.row}
      data-message-id={id}
      data-grouped={follows || undefined}
      data-highlighted={lit || undefined}
      data-pending={pending ? (pending.failed ? "failed" : "sending") : undefined}
    >
      {!follows && <Author message={message} mine={mine} name={name} faceSize={FACE_SIZE} />}
      {deleted ? (
        <p className={styles.deleted}>{deletedText(message)}</p>
      ) : (
        <>
          <Words message={message} />
          {attachments.map(
            (file) =>
              file.voice && (
                <VoiceBubble key={file.id} conversationId={conversationId} attachment={file} />
              ),
          )}
          {poll && <PollCard message={message} showsCounts />}
        </>
      )}
      {pending && <PendingLine tempId={item.key} {...pending} />}
    </article>
  );
});

function Words({ message }: { message: Message }) {
  const { attachments, emojis, gif, game, poll } = message;
  const me = useRowState((row) => row.me);
  const body = shownBody(message, undefined);
  const text = gif || game ? shortBody(body) : body;
  const files = attachmentSummary(attachments.filter(({ voice }) => !voice));
  if (poll || !(text || files)) return null;

  const withMentions = (part: string, key: string) => (
    <WithMentions key={key} text={part} me={me} className={styles.mention} />
  );
  return (
    <div className={styles.text}>
      <FormattedText
        text={text}
        emojis={emojis}
        renderText={(run) => <WithCustomEmoji text={run} refs={emojis} renderText={withMentions} />}
      />
      {files && <p className={styles.files}>{files}</p>}
    </div>
  );
}
