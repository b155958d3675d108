/*
 * Draws one photo at the size and place that the zoom's layout gives it. The preview lies in the
 * same frame as the full picture and covers for it while that loads or if it fails. Loading the
 * full picture also reports its size, which the zoom needs where the photo's record has none.
 */
import { useState } from "react";
import type { Attachment } from "../../../../bridge/records/Attachment";
import { PhotoIcon } from "../../../foundation/icons/editing";
import { photoUrl } from "../../basics/attachmentAddresses";
import { useChat } from "../../conversation/chat";
import styles from "./PhotoFrame.module.css";
import type { Zoom } from "./useZoom";

interface Props {
  photo: Attachment;
  zoom: Zoom;
}

/** The small picture, which the chat has loaded already, until the full one is there. */
export function PhotoFrame({ photo: { id, name }, zoom: { size, layout, takeSize } }: Props) {
  const { conversationId } = useChat();
  // Nothing here goes back to "loading" for another id: the parent has to mount a new frame for
  // each photo.
  const [full, setFull] = useState<"loading" | "loaded" | "failed">("loading");
  const [hasPreview, setHasPreview] = useState(true);
  const { scale, pan } = layout;
  // Null until a size is known; the style sheet alone then places the frame. A picture 4000 wide
  // at scale 0.25 is drawn 1000 wide.
  const place = size && {
    width: size.width * scale,
    height: size.height * scale,
    translate: `${pan.x}px ${pan.y}px`,
  };

  if (full === "failed" && !hasPreview) {
    return (
      <div className={styles.missing}>
        <PhotoIcon size={32} />
        Photo unavailable
      </div>
    );
  }
  return (
    <div className={styles.frame} style={place ?? undefined} data-full={full}>
      {hasPreview && (
        <img
          className={styles.preview}
          src={photoUrl(conversationId, id, "preview")}
          alt={full === "failed" ? name : ""}
          draggable={false}
          onError={() => setHasPreview(false)}
        />
      )}
      {full !== "failed" && (
        <img
          className={styles.full}
          src={photoUrl(conversationId, id, "full")}
          alt={name}
          draggable={false}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) => {
            takeSize({ width: naturalWidth, height: naturalHeight });
            setFull("loaded");
          }}
          onError={() => setFull("failed")}
        />
      )}
    </div>
  );
}
