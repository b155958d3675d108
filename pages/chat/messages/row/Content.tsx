// What a message says, by its kind. A kind without a card of its own shows the text that stands for it.
import { MessageAttachments } from "../../attachments/MessageAttachments";
import { clockTime } from "../../basics/times";
import { useChat } from "../../conversation/chat";
import type { ListItem } from "../../conversation/list/items";
import { BodyText } from "./BodyText";
import styles from "./Content.module.css";
import { EditBox } from "./EditBox";
import { ForwardWrap } from "./ForwardWrap";
import { LanternGlow } from "./Lantern";

interface Props {
  item: ListItem;
  /** As it is shown, which is not always as it is stored. */
  body: string;
  editing: boolean;
  grouped: boolean;
}

export function Content({ item: { message, pending }, body, editing, grouped }: Props) {
  const { conversationId, handleFailure } = useChat();
  const { lantern, forwarded, crosspost } = message;
  if (message.deleted) {
    return (
      <p className={styles.deleted}>
        {lantern ? "A lantern message faded away." : "This message was deleted."}
      </p>
    );
  }

  const hasFiles = message.attachments.length > 0;
  const time = grouped ? clockTime(message.createdAt) : undefined;
  const text = (body || !hasFiles) && (
    <BodyText message={message} body={body} queued={!!pending} title={time} />
  );
  const content = (
    <>
      {editing ? <EditBox message={message} /> : text}
      {hasFiles && (
        <div className={styles.attachments}>
          <MessageAttachments
            conversationId={conversationId}
            attachments={message.attachments}
            onFailure={handleFailure}
          />
        </div>
      )}
    </>
  );
  return (
    <ForwardWrap {...(!editing && { forwarded, crosspost })}>
      {lantern && !editing ? (
        <LanternGlow fadeAt={message.lanternFadeAt}>{content}</LanternGlow>
      ) : (
        content
      )}
    </ForwardWrap>
  );
}
