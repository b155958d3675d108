// What each attachment is, and how much room it takes: known before a byte of it has loaded.
import type { CSSProperties } from "react";
import type { Attachment } from "../../../bridge/records/Attachment";

const SINGLE_MAX_W = 360;
const SINGLE_MAX_H = 320;
const SINGLE_MIN_W = 80;
const SINGLE_MIN_H = 60;
const STICKER_MAX = 168;
const TILE = 176;

export interface Size {
  width: number;
  height: number;
}

export const TILE_SIZE: Size = { width: TILE, height: TILE };

export function kindOf({ kind, sticker, video, voice }: Attachment) {
  if (kind === "image") return sticker ? "sticker" : "photo";
  if (voice) return "voice";
  return video ? "video" : "file";
}

/** Never enlarged. */
function scaledDown({ width, height }: Size, maxWidth: number, maxHeight: number): Size {
  const scale = Math.min(maxWidth / width, maxHeight / height, 1);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}

/** Of a video, or of a photo that stands alone. */
export function singleSize({ width, height, video }: Attachment): Size {
  const own = {
    width: width || video?.width || SINGLE_MAX_W,
    height: height || video?.height || SINGLE_MAX_H,
  };
  const fitted = scaledDown(own, SINGLE_MAX_W, SINGLE_MAX_H);
  return {
    width: Math.max(SINGLE_MIN_W, fitted.width),
    height: Math.max(SINGLE_MIN_H, fitted.height),
  };
}

export const stickerSize = ({ width, height }: Attachment): Size =>
  scaledDown(
    { width: width || STICKER_MAX, height: height || STICKER_MAX },
    STICKER_MAX,
    STICKER_MAX,
  );

/** A box of that size, which keeps its shape where a narrow chat makes it shrink. */
export const boxOf = ({ width, height }: Size): CSSProperties => ({
  width,
  aspectRatio: `${width} / ${height}`,
});
