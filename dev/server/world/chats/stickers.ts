import { randomUUID } from "node:crypto";
import type { Message } from "../../../../bridge/records/Message";
import type { Sticker } from "../../../../bridge/records/Sticker";
import { sharedSticker } from "../constellations/emoji";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { notFound } from "../refusal";
import type { World } from "../world";
import { checkedPicture, upload } from "./attachments";
import type { Chat } from "./chat";
import { say } from "./sending";

/** Nothing is cut out here: the sticker is the whole photo. */
interface OwnSticker extends Sticker {
  owner: Person;
  picture: Buffer;
}

const stickers = perWorld(() => new Map<string, OwnSticker>());

/** The newest first. */
export const stickersOf = (world: World, me: Person): Sticker[] =>
  [...stickers(world).values()]
    .filter(({ owner }) => owner === me)
    .map(({ id }) => ({ id }))
    .reverse();

export function stickerFor(world: World, me: Person, id: string): OwnSticker {
  const sticker = stickers(world).get(id.toLowerCase());
  if (sticker?.owner !== me) throw notFound("That sticker isn't there anymore.");
  return sticker;
}

export function makeSticker(world: World, me: Person, photo: Buffer): Sticker {
  const id = randomUUID();
  stickers(world).set(id, { id, owner: me, picture: checkedPicture(photo) });
  return { id };
}

export const removeSticker = (world: World, me: Person, id: string) =>
  void stickers(world).delete(stickerFor(world, me, id).id);

/** One of the person's own, or of a constellation of theirs. */
export function sendSticker(
  world: World,
  me: Person,
  chat: Chat,
  { id }: Sticker,
  replyTo?: Message,
) {
  const { picture } = sharedSticker(world, me, chat, id) ?? stickerFor(world, me, id);
  const attachment = upload(world, me, chat, "sticker.webp", picture);
  attachment.sticker = true;
  return say(world, me, chat, "", { attachments: [attachment], replyTo });
}
