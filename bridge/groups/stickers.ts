import { ask } from "../operation";
import type { Message } from "../records/Message";
import type { Sticker } from "../records/Sticker";

/** Personal stickers. */
export const stickers = {
  list: ask<[], Sticker[]>(),
  make: ask<[photo: ArrayBuffer], Sticker>(),
  remove: ask<[id: string], null>(),
  send: ask<[id: string, conversationId: string, replyToId?: string | null], Message>(),
};
