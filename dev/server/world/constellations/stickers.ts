// The stickers that a constellation has for its members.
import { randomUUID } from "node:crypto";
import type { Person } from "../people";
import { push } from "../sessions";
import type { World } from "../world";
import { type Constellation, constellationsOf } from "./constellation";

/**
 * The sticker goes into the constellation's own array before anybody is told, so whoever asks
 * again on the news finds it there.
 */
export function shareSticker(
  world: World,
  { members, stickers }: Constellation,
  name: string,
  picture: Buffer,
): void {
  stickers.push({ id: randomUUID(), name, picture });
  for (const member of members.keys()) push(world, member, "constellations:changed");
}

/** By constellation. Members may use them in other chats too. */
export const stickerSetsFor = (world: World, me: Person) =>
  constellationsOf(world, me).map(({ id, name, stickers }) => ({
    constellation: { id, name },
    emoji: [],
    stickers: stickers.map(({ id, name }) => ({ id, name, outside: true })),
  }));

/**
 * Looks only through the constellations this person is in, and gives undefined if none has it. The
 * ids come from randomUUID in lower case, so one that arrives in capitals is lowered first.
 */
export const sharedSticker = (world: World, me: Person, id: string) =>
  constellationsOf(world, me)
    .flatMap(({ stickers }) => stickers)
    .find((sticker) => sticker.id === id.toLowerCase());
