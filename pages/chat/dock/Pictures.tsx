/*
 * Lets someone choose pictures for the next message and shows those that wait. The button passes
 * the chosen files to addPictures, which puts them among the composer's uploads; the list reads
 * the same store, so a picture appears there without the two components knowing of each other.
 * Removing one goes through the uploads as well, which makes room for another and enables the
 * button again.
 */
import { type ChangeEvent, useEffect, useRef, useState } from "react";
import { useStore } from "zustand";
import { IconButton } from "../../foundation/controls/IconButton";
import { PhotoIcon } from "../../foundation/icons/editing";
import { keepFocus } from "../basics/keepFocus";
import { useComposer } from "../composer/context";
import type { PendingUpload } from "../composer/files/uploads";
import { DismissButton } from "../conversation/notices/DismissButton";
import { addPictures, PICTURES_MAX } from "./addPictures";
import styles from "./Pictures.module.css";

export function PictureButton({ disabled }: { disabled: boolean }) {
  const composer = useComposer();
  // The selector gives a boolean, so the button renders again when the limit is reached or left,
  // not for each step of an upload.
  const isFull = useStore(composer.uploads.store, ({ length }) => length >= PICTURES_MAX);
  const chooser = useRef<HTMLInputElement>(null);

  function onChosen({ currentTarget: input }: ChangeEvent<HTMLInputElement>): void {
    // The files are copied into an array first, because emptying the input below also empties its
    // selection.
    addPictures(composer, [...(input.files ?? [])]);
    // Else the same picture could not be chosen again.
    input.value = "";
  }

  return (
    <>
      <IconButton
        label="Add a picture"
        title="Add a picture (or paste one)"
        disabled={disabled || isFull}
        onMouseDown={keepFocus}
        onClick={() => chooser.current?.click()}
      >
        <PhotoIcon />
      </IconButton>
      <input ref={chooser} type="file" accept="image/*" multiple hidden onChange={onChosen} />
    </>
  );
}

/** Those that wait for the next message. */
export function Pictures() {
  const { uploads } = useComposer();
  const pictures = useStore(uploads.store);
  // One alert at a time: of several pictures with an error, the one furthest down the list is
  // heard.
  const problem = pictures.findLast(({ error }) => error)?.error;
  if (pictures.length === 0) return null;
  return (
    <>
      {problem && (
        <p role="alert" className={styles.problem}>
          {problem}
        </p>
      )}
      <ul aria-label="Pictures to send" className={styles.pictures}>
        {pictures.map((picture) => (
          <li key={picture.localId} data-status={picture.status}>
            <Preview file={picture.file} />
            {picture.status === "uploading" && (
              <span role="img" aria-label="Uploading" className={styles.spinner} />
            )}
            <DismissButton
              label={`Remove ${picture.name}`}
              onClick={() => uploads.removeUpload(picture.localId)}
            />
          </li>
        ))}
      </ul>
    </>
  );
}

/** Shows at once, out of the file itself. */
function Preview({ file }: Pick<PendingUpload, "file">) {
  // Undefined until the effect has run, so the first render shows no image.
  const [address, setAddress] = useState<string>();
  useEffect(() => {
    const own = URL.createObjectURL(file);
    setAddress(own);
    // An object URL keeps its file in memory until it is revoked. This runs when the file changes
    // and when the picture leaves the list.
    return () => URL.revokeObjectURL(own);
  }, [file]);
  return address && <img src={address} alt="" draggable={false} />;
}
