import { MessageAttachments } from "../../attachments/MessageAttachments";
import { clockTime } from "../../basics/times";
import { useChat } from "../../conversation/chat";
import type { ListItem } from "../../conversation/list/items";
import { kindOf } from "../kinds";
import styles from "./Content.module.css";
import { EditBox } from "./EditBox";
import { ForwardWrap } from "./ForwardWrap";
import { LanternGlow } from "./Lantern";

interface Props {
  item: ListItem;
  body: string;
  editing: boolean;
  grouped: boolean;
}

/** What a message says and holds, in the frames that tell where it is from and how long it lasts. */
export function Content({ item: { message, pending }, body, editing, grouped }: Props) {
  const { conversationId, handleFailure } = useChat();
  const { lantern, forwarded, crosspost } = message;
  const { Body } = kindOf(message);
  const time = grouped ? clockTime(message.createdAt) : undefined;
  const says = <Body message={message} body={body} queued={!!pending} title={time} />;
  if (message.deleted) return says;

  const hasFiles = message.attachments.length > 0;
  const content = (
    <>
      {editing ? <EditBox message={message} /> : (body || !hasFiles) && says}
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
