import { useEffect, useId, useRef, useState } from "react";
import { whileWanted } from "../answers/lateAnswers";
import { Button, LinkButton } from "../controls/Button";
import { IconButton } from "../controls/IconButton";
import { Slider } from "../controls/Slider";
import { Dialog, DialogActions, DialogTitle } from "../dialogs/Dialog";
import { reveal } from "../reveal";
import { CropFrame } from "./CropFrame";
import { type CroppedPhoto, cropPhoto } from "./cropPhoto";
import { centred, FRAME, placeOf, type Reframe, ZOOM_MAX, zoomBy, zoomedTo } from "./framing";
import styles from "./PhotoCropper.module.css";
import { UNREADABLE_PHOTO } from "./readPhoto";

const BUTTON_ZOOM = 1.2;
/** The frame, and the dialog's padding and border on either side. */
const DIALOG_WIDTH = FRAME + 2 * 25;

interface Props {
  src: string;
  /** Offers to take the picture as it is, since cropping makes it still. */
  animated?: boolean;
  onApply: (photo: CroppedPhoto) => void;
  onUseWhole?: () => void;
  onCancel: () => void;
}

/** Moves and zooms a picture behind a round guide. Whoever shows it closes it, in every handler. */
export function PhotoCropper({ src, animated, onApply, onUseWhole, onCancel }: Props) {
  const [framing, setFraming] = useState(centred(FRAME, FRAME));
  /** Once it has loaded. */
  const [picture, setPicture] = useState<HTMLImageElement>();
  const [busy, setBusy] = useState(false);
  const [failed, setFailed] = useState(false);
  const titleId = useId();

  // A cancel wins over a result that is still being encoded.
  const dropResult = useRef<() => void>(null);
  useEffect(() => () => dropResult.current?.(), []);

  function apply() {
    if (!picture || busy) return;
    setBusy(true);
    const cropping = cropPhoto(picture, framing).catch(() => null);
    dropResult.current = whileWanted(cropping, (photo) => {
      if (photo) return onApply(photo);
      setBusy(false);
      setFailed(true);
    });
  }

  return (
    <Dialog aria-labelledby={titleId} width={DIALOG_WIDTH} onClose={onCancel}>
      <DialogTitle id={titleId}>Position your photo</DialogTitle>
      <p className={styles.help}>Drag to move it. Zoom with the slider or your mouse wheel.</p>
      <CropFrame framing={framing} reframe={setFraming} onEnter={apply}>
        <img
          src={src}
          alt=""
          draggable={false}
          style={{ ...placeOf(framing), visibility: picture ? undefined : "hidden" }}
          onLoad={({ currentTarget }) => {
            setFraming(centred(currentTarget.naturalWidth, currentTarget.naturalHeight));
            setPicture(currentTarget);
          }}
          onError={() => setFailed(true)}
        />
      </CropFrame>
      <ZoomRow zoom={framing.zoom} reframe={setFraming} />
      {failed && (
        <p ref={reveal} className={styles.failure} role="alert">
          {UNREADABLE_PHOTO}
        </p>
      )}
      {animated && (
        <p className={styles.help}>
          Cropping makes a still picture. Use the whole GIF to keep it animated.
        </p>
      )}
      <DialogActions>
        {animated && (
          <span className={styles.whole}>
            <LinkButton onClick={onUseWhole}>Use whole GIF</LinkButton>
          </span>
        )}
        <Button look="quiet" onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={!picture || busy} aria-busy={busy} onClick={apply}>
          Apply
        </Button>
      </DialogActions>
    </Dialog>
  );
}

function ZoomRow({ zoom, reframe }: { zoom: number; reframe: (step: Reframe) => void }) {
  return (
    <div className={styles.zoom}>
      <IconButton label="Zoom out" onClick={() => reframe(zoomBy(1 / BUTTON_ZOOM))}>
        −
      </IconButton>
      <Slider
        aria-label="Zoom"
        live
        min={1}
        max={ZOOM_MAX}
        step={0.01}
        value={zoom}
        onChange={(value) => reframe((old) => zoomedTo(old, value))}
      />
      <IconButton label="Zoom in" onClick={() => reframe(zoomBy(BUTTON_ZOOM))}>
        +
      </IconButton>
    </div>
  );
}
