// Stands in for the outside service too: it keeps the pictures, and knows no accounts.
import type { Gif, GifPage } from "../../../../bridge/records/Gif";
import type { Message } from "../../../../bridge/records/Message";
import { drawGif, GIF_ANIMALS, GIF_MOODS } from "../../media/gifs";
import type { Person } from "../people";
import { orNotFound } from "../refusal";
import type { World } from "../world";
import type { Chat } from "./chat";
import { post } from "./sending";
import { quoteOf } from "./text";

const PAGE_SIZE = 24;
const WIDTH = 480;
const HEIGHTS = [270, 480, 360, 320, 600];
/** What is drawn is smaller than it is said to be, in the same shape: drawing holds up the server. */
const DRAWN_WIDTH = 240;
const SMALL_WIDTH = 150;

interface Drawn extends Gif {
  animal: string;
  mood: string;
}

/**
 * One GIF for each pair of mood and animal. The heights rotate along both: row 1, column 4 gives 5
 * % 5 = 0, so 270.
 */
const GIFS: Drawn[] = GIF_MOODS.flatMap((mood, row) =>
  GIF_ANIMALS.map((animal, column) => ({
    id: `${animal}${mood}`,
    title: `${mood} ${animal}`,
    width: WIDTH,
    height: HEIGHTS[(row + column) % HEIGHTS.length] ?? 0,
    animal,
    mood,
  })),
);

/**
 * Drops `animal` and `mood`, which only the drawing needs, from what goes into pages and messages.
 */
const recordOf = ({ id, title, width, height }: Drawn): Gif => ({ id, title, width, height });

export function gifPage(query: string, offset: number): GifPage {
  // An empty query is part of every title, so it finds them all.
  const found = GIFS.filter(({ title }) => title.toLowerCase().includes(query.toLowerCase()));
  // `next` is the offset to ask for next. With 60 found, offset 24 gives 48, and offset 48 gives
  // null, as 72 is past the end.
  const end = offset + PAGE_SIZE;
  return {
    gifs: found.slice(offset, end).map(recordOf),
    next: end < found.length ? end : null,
  };
}

export function gifPicture(gifId: string, file: string): Buffer | null {
  const gif = GIFS.find(({ id }) => id === gifId);
  if (!gif) return null;
  // Any other file name gets the larger width.
  const width = file === "200w.webp" ? SMALL_WIDTH : DRAWN_WIDTH;
  // Keeps the shape: 480 by 270 becomes 240 by 135, or 150 by 84 after rounding.
  const height = Math.round((gif.height * width) / gif.width);
  return drawGif(gif.animal, gif.mood, { width, height });
}

export function sendGif(world: World, me: Person, chat: Chat, gifId: string, replyTo?: Message) {
  // An unknown id is refused here, before anything is posted.
  const found = orNotFound(
    GIFS.find(({ id }) => id === gifId),
    "That GIF isn't there anymore.",
  );
  const gif = recordOf(found);
  const body = `GIF: https://giphy.com/gifs/${gif.id}`;
  return post(world, me, chat, { body, gif, replyTo: replyTo ? quoteOf(replyTo) : null });
}
