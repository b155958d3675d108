// The shapes of the pictures, read from packs: asking for each file by itself would cost the page
// more time than drawing it.
import { base, packSize } from "virtual:emoji-pictures";
import { pictureNumber } from "../pictures";

/** A filled outline, as `scripts/emojiShapes.ts` writes it. */
interface Shape {
  fill: string;
  outline: string;
  opacity?: number;
  rule?: CanvasFillRule;
  matrix?: [number, number, number, number, number, number];
}

/** From back to front. */
export type Drawing = Shape[];
type Pack = (Drawing | null)[];

const packs = new Map<number, Promise<Pack>>();

/** Each is read once; one that failed is tried again. */
async function readPack(number: number): Promise<Pack> {
  try {
    return await (await fetch(`${base}pack-${number}.json`)).json();
  } catch {
    packs.delete(number);
    return [];
  }
}

function packAt(number: number): Promise<Pack> {
  const pack = packs.get(number) ?? readPack(number);
  packs.set(number, pack);
  return pack;
}

/** Null for a picture that no pack gives. */
export async function drawingOf(emoji: string): Promise<Drawing | null> {
  const picture = pictureNumber(emoji);
  if (picture === undefined) return null;
  const pack = await packAt(Math.floor(picture / packSize));
  return pack[picture % packSize] ?? null;
}
