/*
 * Shows the user's own camera in the settings, with the avatar in its place until a picture is
 * there. The button only flips isOn; an effect then opens the chosen camera, attaches its stream
 * to the video element and closes it again on cleanup. The picture counts as present only when the
 * video reports loaded data, which comes later than the stream. A failure switches the preview
 * off, so the button offers another try.
 */
import { useEffect, useRef, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { Avatar } from "../../foundation/avatars/Avatar";
import { Button } from "../../foundation/controls/Button";
import { isBackCamera } from "../../foundation/devices/backCamera";
import { useCallPrefs } from "../../foundation/devices/callPrefs";
import { holdCapture } from "../../foundation/devices/holdCapture";
import { withChosen } from "../../foundation/devices/withChosen";
import { isTouch, privacySettingsPath } from "../../foundation/platform";
import styles from "./CameraPreview.module.css";

const PROBLEM = `Nimbro can't use your camera. Check that it's plugged in and allowed in ${privacySettingsPath("Camera")}.`;

/** A phone is held in many ways: it is asked for no height and no shape. */
const SIZE = isTouch ? { width: 640 } : { width: 640, height: 360 };

/**
 * When exactly is given, its constraints name the camera. Without it a touch device asks for the
 * front camera, and elsewhere the false spreads to nothing, leaving the choice to the browser.
 */
const openCamera = (cameraId: string) =>
  withChosen(cameraId, (exactly) =>
    navigator.mediaDevices.getUserMedia({
      video: { ...SIZE, ...(exactly ?? (isTouch && { facingMode: "user" })) },
    }),
  );

/** What others would see of me. `onOpen` is told when the camera is there. */
export function CameraPreview({ me, onOpen }: { me: User; onOpen: () => void }) {
  const cameraId = useCallPrefs((prefs) => prefs.cameraId);
  const mirror = useCallPrefs((prefs) => prefs.mirrorCamera);
  // A click with detail 2 or more is ignored, so a double click doesn't start and at once stop the
  // preview; a press by keyboard counts 0 and passes.
  const [isOn, setOn] = useState(false);
  // Cleared only once a stream arrives, so the message stays up while a new try is waiting.
  const [hasFailed, setFailed] = useState(false);
  // A back camera is shown unmirrored even if the preference is on: mirroring would turn text in
  // the scene around.
  const [isBack, setBack] = useState(false);
  const [hasPicture, setHasPicture] = useState(false);
  const video = useRef<HTMLVideoElement>(null);

  useEffect(() => {
    const picture = video.current;
    // The video element is rendered even while the preview is off, so the ref is already set when
    // isOn turns true.
    if (!isOn || !picture) return;
    const close = holdCapture(
      openCamera(cameraId),
      (stream) => {
        picture.srcObject = stream;
        setBack(isBackCamera(stream.getVideoTracks()[0]));
        setFailed(false);
        onOpen();
      },
      () => {
        setFailed(true);
        setOn(false);
      },
    );
    // Also runs when another camera is chosen: the old one is closed before the next is opened,
    // and the avatar covers the gap until new data loads.
    return () => {
      close();
      picture.srcObject = null;
      setHasPicture(false);
    };
  }, [isOn, cameraId, onOpen]);

  const { id, displayName, avatarVersion } = me;
  return (
    <div className={styles.row}>
      <div className={styles.box} data-whole={isTouch && hasPicture}>
        <video
          ref={video}
          autoPlay
          muted
          playsInline
          data-shown={hasPicture}
          data-mirrored={mirror && !isBack}
          onLoadedData={() => setHasPicture(true)}
        />
        {!hasPicture && (
          <div className={styles.off}>
            <Avatar id={id} name={displayName} avatarVersion={avatarVersion} size={72} mine />
            <p role="status">{hasFailed ? PROBLEM : !isOn && "Your camera is off"}</p>
          </div>
        )}
      </div>
      <Button small look="quiet" onClick={({ detail }) => detail < 2 && setOn(!isOn)}>
        {isOn ? "Stop preview" : "Preview camera"}
      </Button>
    </div>
  );
}
