// The markup of the pictures, read from packs: asking for each file by itself would cost the page
// more time than drawing it. The build lets only plain shapes into a pack.
import { base, packSize } from "virtual:emoji-pictures";
import { pictureNumber } from "../pictures";

type Pack = (string | null)[];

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

/** Null for a picture that no pack gives. */
export async function drawingOf(emoji: string): Promise<string | null> {
  const picture = pictureNumber(emoji);
  if (picture === undefined) return null;
  const number = Math.floor(picture / packSize);
  const pack = packs.get(number) ?? readPack(number);
  packs.set(number, pack);
  return (await pack)[picture % packSize] ?? null;
}
