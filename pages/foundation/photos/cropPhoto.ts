import { FRAME, type Framing, placeOf } from "./framing";
import { readPicture } from "./readPhoto";

/** The edge of the result, in pixels. */
const OUTPUT = 512;
const QUALITY = 0.92;

/** A square WebP picture: its bytes, and an address that shows it. */
export interface CroppedPhoto {
  data: ArrayBuffer;
  preview: string;
}

/** Draws what the frame shows. Fails when the picture cannot be drawn or encoded. */
export async function cropPhoto(
  picture: HTMLImageElement,
  framing: Framing,
): Promise<CroppedPhoto> {
  const surface = new OffscreenCanvas(OUTPUT, OUTPUT);
  const pen = surface.getContext("2d");
  if (!pen) throw new Error("There is no surface to draw on");

  const { left, top, width, height } = placeOf(framing);
  pen.imageSmoothingQuality = "high";
  pen.scale(OUTPUT / FRAME, OUTPUT / FRAME);
  pen.drawImage(picture, left, top, width, height);

  const blob = await surface.convertToBlob({ type: "image/webp", quality: QUALITY });
  const { data, src } = await readPicture(blob);
  return { data, preview: src };
}
