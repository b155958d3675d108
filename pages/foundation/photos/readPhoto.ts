import { isOneOf } from "../../../bridge/checks";
import { PHOTO_MAX_BYTES, PHOTO_TYPES, type PhotoType } from "../../../bridge/uploads";

/** What may be picked is what may be uploaded. */
export const PHOTO_PICK_TYPES = PHOTO_TYPES;
export const UNREADABLE_PHOTO = "Couldn't open that photo. Try another one.";

/** A picture as an upload takes it. */
export interface PhotoBytes {
  data: ArrayBuffer;
  type: PhotoType;
}

export interface Photo extends PhotoBytes {
  /** Shows the same picture in the page. */
  src: string;
  /** Where it was taken whole, that of its file. */
  name?: string;
  /** What it was cropped from. */
  uncropped?: Photo;
}

type PickedPhoto = Photo | { error: string };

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

interface Rules {
  /** What is said of any other type. */
  wrongType: string;
  /** What is said of a larger file. */
  tooBig: string;
  maxBytes?: number;
}

/** Makes what reads a file that the person chose, or says in these words why it won't do. */
export const photoReader =
  ({ wrongType, tooBig, maxBytes = PHOTO_MAX_BYTES }: Rules) =>
  async (file: File): Promise<PickedPhoto> => {
    const { type, size } = file;
    if (!isOneOf(type, PHOTO_PICK_TYPES)) return { error: wrongType };
    if (size > maxBytes) return { error: tooBig };
    return readPicture(file).then(
      (picture) => ({ ...picture, type }),
      () => ({ error: UNREADABLE_PHOTO }),
    );
  };

export const readPhoto = photoReader({
  wrongType: "Choose a JPG, PNG, WebP or GIF photo.",
  tooBig: "That photo is too big. Photos can be up to 8 MB.",
});
