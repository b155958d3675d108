import { isOneOf } from "../../../bridge/checks";
import { PHOTO_MAX_BYTES, PHOTO_TYPES, type PhotoType } from "../../../bridge/uploads";

/** What may be picked is what may be uploaded. */
export const PHOTO_PICK_TYPES = PHOTO_TYPES;
export const PHOTO_PICK_MAX_BYTES = PHOTO_MAX_BYTES;
export const UNREADABLE_PHOTO = "Couldn't open that photo. Try another one.";

/** A picture as an upload takes it. */
export interface PhotoBytes {
  data: ArrayBuffer;
  type: PhotoType;
}

export interface Photo extends PhotoBytes {
  /** Shows the same picture in the page. */
  src: string;
  /** What it was cropped from. */
  uncropped?: Photo;
}

export type PickedPhoto = Photo | { error: string };

const dataAddressOf = (blob: Blob) =>
  new Promise<string>((resolve, reject) => {
    const reader = new FileReader();
    reader.onload = () => resolve(String(reader.result));
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });

export async function readPicture(blob: Blob): Promise<Omit<Photo, "type">> {
  const [data, src] = await Promise.all([blob.arrayBuffer(), dataAddressOf(blob)]);
  return { data, src };
}

/** Reads a file that the person chose, or says why it won't do. */
export async function readPhoto(file: File): Promise<PickedPhoto> {
  const { type, size } = file;
  if (!isOneOf(type, PHOTO_PICK_TYPES)) return { error: "Choose a JPG, PNG, WebP or GIF photo." };
  if (size > PHOTO_PICK_MAX_BYTES) {
    return { error: "That photo is too big. Photos can be up to 8 MB." };
  }
  return readPicture(file).then(
    (picture) => ({ ...picture, type }),
    () => ({ error: UNREADABLE_PHOTO }),
  );
}
