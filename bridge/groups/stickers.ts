import { ask } from "../operation";
import { type Message, message } from "../records/Message";
import { type Sticker, sticker } from "../records/Sticker";
import { ifList, listOf, nothing } from "../shape";

/** Personal stickers. */
export const stickers = {
  list: ask<[], Sticker[]>(ifList(listOf(sticker))),
  make: ask<[photo: ArrayBuffer], Sticker>(sticker),
  remove: ask<[id: string], null>(nothing),
  send: ask<[id: string, conversationId: string, replyToId?: string | null], Message>(message),
};
