import { id, optional } from "../http/fields";
import type { Route } from "../http/route";
import { api, form, upload } from "../http/signedIn";
import { chatFor, messageFor } from "../world/chats/chat";
import { makeSticker, removeSticker, sendSticker, stickersOf } from "../world/chats/stickers";
import { emojiSetsFor } from "../world/constellations/emoji";

const sending = (line: `POST /${string}/:id/send`) =>
  form(
    line,
    { conversationId: id, replyToId: optional(id) },
    ({ world, me, params, body: { conversationId, replyToId } }) => {
      const chat = chatFor(world, me, conversationId);
      const replyTo = replyToId ? messageFor(world, me, replyToId, chat.id) : undefined;
      return { message: sendSticker(world, me, chat, params, replyTo) };
    },
  );

/** People's own, and those that their constellations share with them. */
export const stickers: Route[] = [
  api("GET /stickers", ({ world, me }) => ({ stickers: stickersOf(world, me) })),
  upload("POST /stickers", ({ world, me, body }) => ({ sticker: makeSticker(world, me, body) })),
  api("DELETE /stickers/:id", ({ world, me, params }) => removeSticker(world, me, params.id)),
  sending("POST /stickers/:id/send"),
  api("GET /emoji/mine", ({ world, me }) => ({ sets: emojiSetsFor(world, me) })),
  sending("POST /emoji/:id/send"),
];
