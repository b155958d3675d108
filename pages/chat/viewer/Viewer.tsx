/*
 * Lays out the open viewer as a modal dialog and ties its parts to one zoom state. Buttons, keys,
 * wheel and pointer all end in that state or in onShow and onClose, which belong to the parent. A
 * new photo comes back through the props; its id then resets the zoom and, as a key, mounts a new
 * PhotoFrame.
 */
import { useRef } from "react";
import { ChevronIcon } from "../../foundation/icons/editing";
import { OverPage } from "../../foundation/layers/OverPage";
import { useLayer } from "../../foundation/layers/useLayer";
import { useChat, useRowState } from "../conversation/chat";
import type { ViewerPhoto } from "./photos";
import { PhotoFrame } from "./stage/PhotoFrame";
import { useStagePointer } from "./stage/useStagePointer";
import { useZoom } from "./stage/useZoom";
import { ZoomControls } from "./stage/ZoomControls";
import { stepZoom, type Way } from "./stage/zoom";
import { Thumbnails } from "./Thumbnails";
import { TopBar } from "./TopBar";
import { useViewerKeys } from "./useViewerKeys";
import styles from "./Viewer.module.css";

interface Props {
  photos: readonly ViewerPhoto[];
  index: number;
  shown: ViewerPhoto;
  onShow: (photoId: string) => void;
  onClose: () => void;
}

/** Dark in every theme, above the rest of the page. */
export function Viewer({ photos, index, shown, onShow, onClose }: Props) {
  const chat = useChat();
  const { photo, message } = shown;
  // Null for a photo without a message; the dialog's label then leaves out the sender.
  const sender = useRowState(() => message && chat.nameOf(message.senderId));
  const viewer = useLayer({ onClose, modal: true, holdsFocus: true });
  // Shared by useZoom, which measures the element, and useStagePointer, which listens on it. Both
  // take it in effects that run once, so the stage has to be there from the first draw and stay
  // the same element.
  const stage = useRef<HTMLDivElement>(null);
  const zoom = useZoom(photo, stage);
  const isSeveral = photos.length > 1;
  const place = `${index + 1} of ${photos.length}`;

  // Goes round at both ends. Of five photos, index 4 and a step of 1 give 5 % 5 = 0, the first;
  // index 0 and -1 give -1, which at() reads as the last.
  const go = (by: 1 | -1) => onShow((photos.at((index + by) % photos.length) ?? shown).photo.id);
  // Handed over as a function, so that quick presses each start from the scale the one before has
  // left.
  const step = (way: Way) => zoom.zoomTo(({ scale, fit }) => stepZoom(scale, fit, way));
  const fit = () => zoom.zoomTo(() => null);
  useStagePointer(stage, zoom, onClose);
  useViewerKeys(viewer, { go, step, fit });

  return (
    <OverPage>
      <div className={`dialog-backdrop photo-wall ${styles.wall}`}>
        <div
          ref={viewer}
          role="dialog"
          aria-modal="true"
          aria-label={`Photo ${place}${sender === null ? "" : ` from ${sender}`}`}
          tabIndex={-1}
          className={styles.viewer}
        >
          <div className="drag-strip" />
          <TopBar shown={shown} place={isSeveral ? place : null} onClose={onClose} />
          <div className={styles.middle}>
            <div ref={stage} className={styles.stage} data-zoomed={zoom.layout.zoom !== null}>
              <PhotoFrame key={photo.id} photo={photo} zoom={zoom} />
            </div>
            {isSeveral && (
              <>
                <Arrow label="Previous photo" direction="left" onClick={() => go(-1)} />
                <Arrow label="Next photo" direction="right" onClick={() => go(1)} />
              </>
            )}
          </div>
          <div className={styles.foot}>
            <ZoomControls layout={zoom.layout} canZoom={zoom.size !== null} step={step} fit={fit} />
            <p className={styles.hint} aria-hidden="true">
              Scroll to zoom · drag to move · ← → for more · Esc to close
            </p>
          </div>
          {isSeveral && <Thumbnails photos={photos} shownId={photo.id} onShow={onShow} />}
        </div>
      </div>
    </OverPage>
  );
}

/**
 * Drawn beside the stage and not in it, so a press here does not reach the stage's click listener,
 * which may close the viewer.
 */
function Arrow(props: { label: string; direction: "left" | "right"; onClick: () => void }) {
  const { label, direction, onClick } = props;
  return (
    <button
      type="button"
      className={styles.arrow}
      data-direction={direction}
      aria-label={label}
      title={label}
      onClick={onClick}
    >
      <ChevronIcon direction={direction} size={24} />
    </button>
  );
}
