// Only the records are here. Pages load the pictures from the GIF service, which knows none of these.
import type { Gif, GifPage } from "../../../../bridge/records/Gif";
import type { Message } from "../../../../bridge/records/Message";
import type { Person } from "../people";
import { orNotFound } from "../refusal";
import type { World } from "../world";
import type { Chat } from "./chat";
import { post } from "./sending";
import { quoteOf } from "./text";

const PAGE_SIZE = 24;
const ANIMALS = ["cat", "otter", "frog", "owl", "fox", "duck", "bear", "moth"];
const DOINGS = ["Dancing", "Sleepy", "Waving", "Surprised", "Clapping", "Laughing"];
const HEIGHTS = [270, 480, 360, 320, 600];

const GIFS: Gif[] = DOINGS.flatMap((doing, row) =>
  ANIMALS.map((animal, column) => ({
    id: `${animal}${doing}`,
    title: `${doing} ${animal}`,
    width: 480,
    height: HEIGHTS[(row + column) % HEIGHTS.length] ?? 0,
  })),
);

export function gifPage(query: string, offset: number): GifPage {
  const found = GIFS.filter(({ title }) => title.toLowerCase().includes(query.toLowerCase()));
  const end = offset + PAGE_SIZE;
  return { gifs: found.slice(offset, end), next: end < found.length ? end : null };
}

export function sendGif(world: World, me: Person, chat: Chat, gifId: string, replyTo?: Message) {
  const gif = orNotFound(
    GIFS.find(({ id }) => id === gifId),
    "That GIF isn't there anymore.",
  );
  const body = `GIF: ${gif.title}`;
  return post(world, me, chat, { body, gif, replyTo: replyTo ? quoteOf(replyTo) : null });
}
