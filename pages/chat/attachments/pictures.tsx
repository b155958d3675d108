import { useState } from "react";
import type { Attachment } from "../../../bridge/records/Attachment";
import { PhotoIcon } from "../../foundation/icons/editing";
import { photoUrl } from "../basics/attachmentAddresses";
import { boxOf, singleSize, stickerSize, TILE_SIZE } from "./layout";
import styles from "./pictures.module.css";

/** Fetched when it nears the view, and decoded aside from the scrolling. */
export const LAZY = { loading: "lazy", decoding: "async", draggable: false } as const;

/** Fills the box that it is put in. */
export function Photo({ src, alt }: { src: string; alt: string }) {
  const [failedSrc, setFailedSrc] = useState<string | null>(null);
  if (failedSrc === src) {
    return (
      <span className={styles.missing}>
        <PhotoIcon />
        Photo unavailable
      </span>
    );
  }
  return (
    <img {...LAZY} className={styles.photo} src={src} alt={alt} onError={() => setFailedSrc(src)} />
  );
}

export interface PhotosProps {
  conversationId: string;
  photos: Attachment[];
  /** Without it the photos are no buttons. */
  onOpenPhoto?: (photos: Attachment[], index: number) => void;
}

/** One photo in its own shape, or several as square tiles. */
export function Photos({ conversationId, photos, onOpenPhoto }: PhotosProps) {
  const alone = photos.length === 1;
  const tiles = photos.map((photo, index) => {
    const { id, name } = photo;
    const picture = <Photo src={photoUrl(conversationId, id, "preview")} alt={name} />;
    const box = boxOf(alone ? singleSize(photo) : TILE_SIZE);
    return (
      <div key={id} className={styles.tile} style={box} title={name}>
        {onOpenPhoto ? (
          <button
            type="button"
            aria-label={`Open photo ${name}`}
            onClick={() => onOpenPhoto(photos, index)}
          >
            {picture}
          </button>
        ) : (
          picture
        )}
      </div>
    );
  });
  return alone ? tiles : <div className={styles.grid}>{tiles}</div>;
}

export function Sticker(props: { conversationId: string; attachment: Attachment }) {
  const { conversationId, attachment } = props;
  return (
    <img
      {...LAZY}
      className={styles.sticker}
      style={boxOf(stickerSize(attachment))}
      src={photoUrl(conversationId, attachment.id, "full")}
      alt="Sticker"
      title="Sticker"
    />
  );
}
