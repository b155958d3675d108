import { useState } from "react";
import type { Attachment } from "../../../bridge/records/Attachment";
import { PhotoIcon } from "../../foundation/icons/editing";
import { photoUrl } from "../basics/attachmentAddresses";
import { boxOf, singleSize, stickerSize, TILE_SIZE } from "./layout";
import styles from "./pictures.module.css";

/** Fetched when it nears the view, and decoded aside from the scrolling. */
export const LAZY = { loading: "lazy", decoding: "async", draggable: false } as const;

const MISSING = "Photo unavailable";

interface PhotoProps {
  src: string;
  alt: string;
  /** Without it the photo is no button. */
  onOpen?: () => void;
}

/** Fills the box that it is put in. */
function Photo({ src, alt, onOpen }: PhotoProps) {
  const [failedSrc, setFailedSrc] = useState<string | null>(null);
  const isMissing = failedSrc === src;
  const picture = isMissing ? (
    <span className={styles.missing}>
      <PhotoIcon />
      {MISSING}
    </span>
  ) : (
    <img {...LAZY} className={styles.photo} src={src} alt={alt} onError={() => setFailedSrc(src)} />
  );
  if (!onOpen) return picture;
  return (
    <button
      type="button"
      // Its name holds what can be read on it, for those who press it by their voice.
      aria-label={`Open photo ${alt}${isMissing ? `: ${MISSING}` : ""}`}
      onClick={onOpen}
    >
      {picture}
    </button>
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
    const box = boxOf(alone ? singleSize(photo) : TILE_SIZE);
    return (
      <div key={id} className={styles.tile} style={box} title={name}>
        <Photo
          src={photoUrl(conversationId, id, "preview")}
          alt={name}
          onOpen={onOpenPhoto && (() => onOpenPhoto(photos, index))}
        />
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
