import { build } from "../../../bridge/build";
import { type Gif, isGifId } from "../../../bridge/records/Gif";
import { nimbro } from "../../foundation/bridge";

const FILES = { small: "200w.webp", full: "giphy.webp" };
const ENLARGED_MAX = 2;

/** Pages load these straight from the GIF service. Empty for what can't be one of its ids. */
export const gifUrl = (id: string, size: keyof typeof FILES): string =>
  isGifId(id) ? `${nimbro.chat.gifServer ?? build.gifServer}/media/${id}/${FILES[size]}` : "";

/** Fitted into a square of this size. Known before a byte of the picture has loaded. */
export function gifSize(gif: Gif, max: number) {
  const width = gif.width > 0 ? gif.width : max;
  const height = gif.height > 0 ? gif.height : 0.75 * max;
  const scale = Math.min(max / width, max / height, ENLARGED_MAX);
  return { width: Math.round(width * scale), height: Math.round(height * scale) };
}
