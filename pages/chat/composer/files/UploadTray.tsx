import { useEffect, useRef, useState } from "react";
import { FileIcon, PhotoIcon } from "../../../foundation/icons/editing";
import { photoUrl, posterUrl } from "../../basics/attachmentAddresses";
import { formatSize } from "../../basics/attachments";
import { DismissButton } from "../../conversation/notices/DismissButton";
import styles from "./UploadTray.module.css";
import type { PendingUpload } from "./uploads";

interface Props {
  conversationId: string;
  uploads: readonly PendingUpload[];
  onRemove: (localId: string) => void;
}

function lineOf({ status, error, attachment, size }: PendingUpload): string | null {
  if (status === "uploading") return "Uploading…";
  if (status === "failed") return error;
  return (attachment?.video ? "Video · " : "") + formatSize(attachment?.size ?? size);
}

function pictureOf(conversationId: string, { attachment }: PendingUpload): string | null {
  if (attachment?.video) return posterUrl(conversationId, attachment.id);
  return attachment?.kind === "image" ? photoUrl(conversationId, attachment.id, "preview") : null;
}

export function UploadTray({ conversationId, uploads, onRemove }: Props) {
  return (
    <ul className={styles.tray} aria-label="Files to send">
      {uploads.map((upload) => (
        <Chip
          key={upload.localId}
          upload={upload}
          picture={pictureOf(conversationId, upload)}
          onRemove={() => onRemove(upload.localId)}
        />
      ))}
    </ul>
  );
}

function Chip(props: { upload: PendingUpload; picture: string | null; onRemove: () => void }) {
  const { upload, picture, onRemove } = props;
  const { name, status, looksLikePhoto } = upload;
  const [isBroken, setBroken] = useState(false);
  const chip = useRef<HTMLLIElement>(null);
  useEffect(() => {
    chip.current?.scrollIntoView({ block: "nearest", inline: "nearest" });
  }, []);

  return (
    <li ref={chip} className={styles.chip} data-status={status}>
      <span className={styles.thumbnail}>
        {looksLikePhoto ? <PhotoIcon /> : <FileIcon />}
        {picture && !isBroken && (
          <img src={picture} alt="" draggable={false} onError={() => setBroken(true)} />
        )}
        {status === "uploading" && <span className={styles.spinner} />}
      </span>
      <span className={styles.words}>
        <span className={styles.name} title={name}>
          {name}
        </span>
        <span key={status} className={styles.line} role={status === "failed" ? "alert" : undefined}>
          {lineOf(upload)}
        </span>
      </span>
      <DismissButton label={`Remove ${name}`} title="Remove" onClick={onRemove} />
    </li>
  );
}
