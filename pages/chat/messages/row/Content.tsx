import { MessageAttachments } from "../../attachments/MessageAttachments";
import { clockTime } from "../../basics/times";
import { LinkPreviewCard } from "../../cards/LinkPreviewCard";
import { LiveAlertCard } from "../../cards/LiveAlertCard";
import { liveAlertBody } from "../../cards/liveAlerts";
import { shownPreview } from "../../cards/previews";
import { useChat } from "../../conversation/chat";
import type { ListItem } from "../../conversation/list/items";
import { openPhoto, PREPARES_VIEWER } from "../../viewer/viewing";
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
  const chat = useChat();
  const { lantern, forwarded, crosspost, liveCard } = message;
  const preview = shownPreview(message);
  const { Body, isText } = kindOf(message);
  const time = grouped ? clockTime(message.createdAt) : undefined;
  const text = liveCard ? liveAlertBody(body, liveCard) : body;
  const says = <Body message={message} body={text} queued={!!pending} title={time} />;
  if (message.deleted) return says;

  const hasFiles = message.attachments.length > 0;
  const content = (
    <>
      {editing ? (
        <EditBox message={message} />
      ) : (
        (text || !isText || !(hasFiles || liveCard)) && says
      )}
      {!editing && liveCard && <LiveAlertCard message={message} card={liveCard} />}
      {!editing && !liveCard && preview && <LinkPreviewCard message={message} preview={preview} />}
      {hasFiles && (
        <div className={styles.attachments} {...PREPARES_VIEWER}>
          <MessageAttachments
            conversationId={chat.conversationId}
            attachments={message.attachments}
            onOpenPhoto={(photos, index) => openPhoto(chat, photos, index)}
            onFailure={chat.showNotice}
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
