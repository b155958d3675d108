import { isTextLike } from "../checks";
import { amount, count, id, listOf, or, orNull, shape, text } from "../shape";

export interface Gif {
  /** The GIF service's own id. */
  id: string;
  title: string;
  /** In pixels; 0 or less when unknown. */
  width: number;
  height: number;
}

export interface GifPage {
  gifs: Gif[];
  /** The offset of the next page. */
  next: number | null;
}

export const isGifId = (value: unknown): value is string =>
  isTextLike(value, /^[A-Za-z0-9]{5,40}$/);

export const gif = shape<Gif>({ id, title: or(text, ""), width: count, height: count });

export const gifPage = shape<GifPage>({ gifs: listOf(gif), next: orNull(amount) });
