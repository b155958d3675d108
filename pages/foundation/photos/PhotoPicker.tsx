import { type ChangeEvent, type ReactNode, useRef, useState } from "react";
import { PhotoCropper } from "./PhotoCropper";
import { PHOTO_PICK_TYPES, type Photo, readPhoto } from "./readPhoto";

interface Props {
  /** A GIF becomes a still picture too. */
  still?: boolean;
  /** Takes the picture as it is, without the cropper. */
  whole?: boolean;
  /** Says in words of its own why a file won't do. */
  readFile?: typeof readPhoto;
  onPick: (photo: Photo) => void;
  /** Hears why a file won't do, and nothing once another does. */
  onError: (message?: string) => void;
  /** `open` is for the button that opens the system's file picker, `adjust` crops a picture anew. */
  children: (open: () => void, adjust: (uncropped: Photo) => void) => ReactNode;
}

/** The way of a photo from the file picker through the cropper. */
export function PhotoPicker(props: Props) {
  const { still, whole, readFile = readPhoto, onPick, onError, children } = props;
  const [cropping, setCropping] = useState<Photo>();
  const picker = useRef<HTMLInputElement>(null);
  const newest = useRef<File>(null);

  async function read({ target }: ChangeEvent<HTMLInputElement>) {
    const file = target.files?.[0];
    // Or the same file, chosen again, would go unnoticed.
    target.value = "";
    if (!file) return;
    newest.current = file;
    const photo = await readFile(file);
    // A large one may take longer than the next.
    if (newest.current !== file) return;
    if ("error" in photo) return onError(photo.error);
    onError(undefined);
    if (whole) onPick({ ...photo, name: file.name });
    else setCropping(photo);
  }

  function choose(photo: Photo) {
    setCropping(undefined);
    onPick({ ...photo, uncropped: cropping });
  }

  return (
    <>
      {children(() => picker.current?.click(), setCropping)}
      <input ref={picker} type="file" accept={PHOTO_PICK_TYPES.join(",")} hidden onChange={read} />
      {cropping && (
        <PhotoCropper
          src={cropping.src}
          animated={!still && cropping.type === "image/gif"}
          onApply={({ data, preview }) => choose({ data, type: "image/webp", src: preview })}
          onUseWhole={() => choose(cropping)}
          onCancel={() => setCropping(undefined)}
        />
      )}
    </>
  );
}
