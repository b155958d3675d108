import { useState } from "react";
import type { Message } from "../../../bridge/records/Message";
import type { LinkPreview } from "../../../bridge/records/MessageCards";
import { useBusy } from "../../foundation/answers/useBusy";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { CloseIcon } from "../../foundation/icons/editing";
import { LAZY } from "../attachments/pictures";
import { keepFocus } from "../basics/keepFocus";
import { useChat } from "../conversation/chat";
import { removePreview } from "../messages/actions";
import { useCanAct, useMeId } from "../messages/picks";
import styles from "./LinkPreviewCard.module.css";
import { isWide, previewImageUrl, siteOf } from "./previews";

interface Props {
  message: Message;
  preview: LinkPreview;
}

/** What lies behind a message's first link. */
export function LinkPreviewCard({ message, preview }: Props) {
  const isMine = useMeId() === message.senderId;
  const canAct = useCanAct();
  return (
    <div className={styles.card}>
      <Preview message={message} preview={preview} />
      {isMine && canAct && <RemoveButton message={message} />}
    </div>
  );
}

function Preview({ message, preview }: Props) {
  const { url, title, description, image } = preview;
  const [failedUrl, setFailedUrl] = useState<string | null>(null);
  const site = siteOf(preview);
  const wide = isWide(preview);
  const content = (
    <>
      <div className={styles.words}>
        {site && (
          <p className={styles.site}>
            <EmojiText text={site} />
          </p>
        )}
        <p className={styles.title}>
          <EmojiText text={title} />
        </p>
        {description && (
          <p className={styles.description}>
            <EmojiText text={description} />
          </p>
        )}
      </div>
      {image && failedUrl !== url && (
        <img
          {...LAZY}
          key={url}
          className={styles.picture}
          style={wide ? { aspectRatio: `${image.width} / ${image.height}` } : undefined}
          src={previewImageUrl(message)}
          alt=""
          onError={() => setFailedUrl(url)}
        />
      )}
    </>
  );

  const body = { className: styles.body, title: url, "data-wide": wide || undefined };
  if (!url.startsWith("https://")) return <div {...body}>{content}</div>;
  return (
    <a href={url} target="_blank" rel="noreferrer" {...body}>
      {content}
    </a>
  );
}

function RemoveButton({ message }: { message: Message }) {
  const chat = useChat();
  const [busy, run] = useBusy();

  function remove(): void {
    void run(() => removePreview(chat, message));
    // The button goes, and the focus must not go with it.
    chat.focusComposer();
  }

  return (
    <button
      type="button"
      className={styles.remove}
      aria-label="Remove preview"
      title="Remove preview"
      aria-disabled={busy}
      aria-busy={busy}
      onMouseDown={keepFocus}
      onClick={remove}
    >
      <CloseIcon size={12} />
    </button>
  );
}
