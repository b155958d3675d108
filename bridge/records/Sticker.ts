import { id, shape } from "../shape";

/** A personal sticker, which the server cut out of a photo. */
export interface Sticker {
  id: string;
}

export const sticker = shape<Sticker>({ id });
