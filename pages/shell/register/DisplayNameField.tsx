/*
 * Pairs the display name with an optional photo under one shared hint. The photo lives with the
 * caller and changes through onPhoto, while a complaint from the picker is kept here and shown
 * only when the name has no error of its own. The face button opens the picker and shows the
 * photo, else initials, else a camera.
 */
import { useRef, useState } from "react";
import { initials } from "../../foundation/avatars/faces";
import { Field } from "../../foundation/controls/Field";
import { Hinted } from "../../foundation/controls/Hint";
import { CloseIcon, PlusIcon } from "../../foundation/icons/editing";
import { PhotoPicker } from "../../foundation/photos/PhotoPicker";
import type { Photo } from "../../foundation/photos/readPhoto";
import { CameraIcon } from "../icons";
import styles from "./DisplayNameField.module.css";
import type { Bound } from "./fields";

interface PhotoProps {
  photo?: Photo;
  /**
   * Called without a photo to take the present one away.
   */
  onPhoto: (photo?: Photo) => void;
  locked: boolean;
}

/** How friends will see the person: a name, and beside it a face. */
export function DisplayNameField({ error, photo, onPhoto, locked, ...field }: Bound & PhotoProps) {
  // Shares the hint line with the name's error, but the name field sets aria-invalid from error
  // alone, after the marks, so a bad photo doesn't mark the name as wrong.
  const [photoError, setPhotoError] = useState<string>();
  const aboutPhoto = photo ? "Click the photo to change it." : "Adding a photo is optional.";
  return (
    <Hinted error={error ?? photoError} help={`What friends see in chats. ${aboutPhoto}`}>
      {(marks) => (
        <div className={styles.row}>
          <PhotoButton
            name={field.value}
            photo={photo}
            locked={locked}
            onPhoto={onPhoto}
            onError={setPhotoError}
          />
          <Field
            label="Display name"
            placeholder="Robin"
            autoComplete="nickname"
            maxLength={32}
            {...field}
            {...marks}
            aria-invalid={!!error}
          />
        </div>
      )}
    </Hinted>
  );
}

interface ButtonProps extends PhotoProps {
  name: string;
  onError: (message?: string) => void;
}

function PhotoButton({ name, photo, locked, onPhoto, onError }: ButtonProps) {
  const face = useRef<HTMLButtonElement>(null);
  // A name of nothing but spaces counts as none and gets the camera.
  const standIn = name.trim() ? <span data-initials={initials(name)} /> : <CameraIcon size={20} />;

  function remove() {
    onPhoto(undefined);
    // The remove button goes away with the photo and would take the focus with it; the face button
    // stays, so the focus moves there.
    face.current?.focus();
  }

  return (
    <div className={styles.photo}>
      <PhotoPicker onPick={onPhoto} onError={onError}>
        {(open) => (
          <button
            ref={face}
            type="button"
            className={styles.face}
            aria-label={photo ? "Change profile photo" : "Add a profile photo (optional)"}
            title={photo ? "Change photo" : "Add a photo (optional)"}
            disabled={locked}
            onClick={open}
          >
            {photo ? <img src={photo.src} alt="" draggable={false} /> : standIn}
            {!photo && (
              <span className={styles.add}>
                <PlusIcon size={12} strokeWidth={3.6} />
              </span>
            )}
          </button>
        )}
      </PhotoPicker>
      {photo && (
        <button
          type="button"
          className={styles.remove}
          aria-label="Remove photo"
          title="Remove photo"
          disabled={locked}
          onClick={remove}
        >
          <CloseIcon size={12} strokeWidth={3.2} />
        </button>
      )}
    </div>
  );
}
