import { type NativeImage, nativeImage } from "electron";
import { isText } from "../../../../bridge/checks";

export const PICTURE_MAX = 200 * 1024;

/** A picture that a page drew: a small PNG in a data address. */
export function cleanPicture(address: unknown): NativeImage | null {
  if (!isText(address, PICTURE_MAX) || !address.startsWith("data:image/png;base64,")) return null;
  const picture = nativeImage.createFromDataURL(address);
  return picture.isEmpty() ? null : picture;
}
