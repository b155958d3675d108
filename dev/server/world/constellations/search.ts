// Finds what was said in all the nebulas that somebody may see, in trails and signals too.
import type { Message } from "../../../../bridge/records/Message";
import type { MessageFilters, SearchHit } from "../../../../pages/constellations/basics/client";
import { everythingFor } from "../chats/chat";
import { type Person, personById, userOf } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import type { Constellation } from "./constellation";

/**
 * Searches the nebulas in which a person has a seat and gives one page of hits. Every call filters
 * all messages anew, sorts them and then cuts out the page after the cursor, so nothing is kept
 * between two pages.
 */
const PAGE = 25;

const HAS: Record<NonNullable<MessageFilters["has"]>, (message: Message) => boolean> = {
  // A sticker is an image attachment too, but does not count as a picture here.
  image: ({ attachments }) => attachments.some(({ kind, sticker }) => kind === "image" && !sticker),
  link: ({ body }) => /https?:\/\/\S/.test(body),
  file: ({ attachments }) => attachments.some(({ kind }) => kind === "file"),
};

/** The newest first, from after the message with the id `cursor`. */
export function searchConstellation(
  world: World,
  me: Person,
  { nebulas }: Constellation,
  { q, from, in: nebulaId, has, before }: MessageFilters,
  cursor: string | null,
): { results: SearchHit[]; hasMore: boolean } {
  if (q.length < 2 && !from && !nebulaId && !has) throw invalid("Type a word, or pick a filter.");
  // An empty search gives one empty word, which every body includes, so then the filters alone
  // decide.
  const words = q.toLowerCase().split(/\s+/);
  // Each word may stand anywhere, even inside a longer one: "moon" fits "moonlight". A filter that
  // is not given lets everything through.
  function fits(message: Message): boolean {
    const body = message.body.toLowerCase();
    return (
      !message.deleted &&
      !message.event &&
      words.every((word) => body.includes(word)) &&
      (!from || message.senderId === from) &&
      (!has || HAS[has](message)) &&
      (!before || message.createdAt < before)
    );
  }

  const found = nebulas
    .filter(({ id, chat }) => chat.seats.has(me) && (!nebulaId || id === nebulaId))
    .flatMap(({ id, name, chat }) =>
      everythingFor(chat, me)
        .filter(fits)
        .map((message) => ({ message, nebula: { id, name } })),
    )
    .sort((one, other) => (one.message.createdAt < other.message.createdAt ? 1 : -1));
  // No cursor, or one that is not among the hits, gives -1 and so starts at 0. With 60 hits and
  // the cursor at index 24, the page runs from 25 to 49, and 60 > 50 says there are more.
  const start = found.findIndex(({ message }) => message.id === cursor) + 1;
  return {
    results: found.slice(start, start + PAGE).map((hit) => ({
      ...hit,
      sender: userOf(personById(world, hit.message.senderId), me),
    })),
    hasMore: found.length > start + PAGE,
  };
}
