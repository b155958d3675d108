import { withTone } from "../data";
import { loadEmoji } from "../load";
import { getRecent, getSkinTone } from "../preferences";
import { drawingOf } from "./drawings";
import { shownSections } from "./sections";

/** What is in sight when the picker opens, and the rows that are painted ahead of it. */
const FIRST_EMOJI = 128;

/** Loads the data, and the pictures that this person's picker opens on. */
export async function readAhead(userId: string): Promise<void> {
  const sections = shownSections(await loadEmoji(), [], getRecent(userId), "");
  const first = sections.flatMap(({ emoji }) => emoji).slice(0, FIRST_EMOJI);
  const tone = getSkinTone();
  await Promise.all(first.map((info) => drawingOf(withTone(info, tone))));
}
