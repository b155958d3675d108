import type { Attachment } from "../../../bridge/records/Attachment";
import { FileCard } from "./FileCard";
import { kindOf } from "./layout";
import styles from "./MessageAttachments.module.css";
import { Photos, type PhotosProps, Sticker } from "./pictures";
import type { SavableProps } from "./save";
import { VideoTile } from "./VideoTile";
import { VoiceBubble } from "./voice/VoiceBubble";

interface Props extends Omit<SavableProps, "attachment">, Pick<PhotosProps, "onOpenPhoto"> {
  attachments: readonly Attachment[];
}

/** The block under a message: stickers, photos, videos, voice messages and files, in this order. */
export function MessageAttachments({ conversationId, attachments, onOpenPhoto, onFailure }: Props) {
  const all = (kind: ReturnType<typeof kindOf>) =>
    attachments.filter((attachment) => kindOf(attachment) === kind);
  const photos = all("photo");
  const chat = { conversationId };

  return (
    <div className={styles.block}>
      {all("sticker").map((sticker) => (
        <Sticker key={sticker.id} {...chat} attachment={sticker} />
      ))}
      {photos.length > 0 && <Photos {...chat} photos={photos} onOpenPhoto={onOpenPhoto} />}
      {all("video").map((video) => (
        <VideoTile key={video.id} {...chat} attachment={video} onFailure={onFailure} />
      ))}
      {all("voice").map((voice) => (
        <VoiceBubble key={voice.id} {...chat} attachment={voice} />
      ))}
      {all("file").map((file) => (
        <FileCard key={file.id} {...chat} attachment={file} onFailure={onFailure} />
      ))}
    </div>
  );
}
