/*
 * Lists, makes, sends and removes stickers through the server. List and make take one field out of
 * the answer, and send reads the message that the sticker became. Arguments are checked before a
 * request is made.
 */
import { isOptionalId, isUserId } from "../../../bridge/checks";
import type { stickers } from "../../../bridge/groups/stickers";
import { REFUSED } from "../../../bridge/records/ApiResult";
import { sticker } from "../../../bridge/records/Sticker";
import { ifList, listOf } from "../../../bridge/shape";
import { STICKER_PHOTO_MAX } from "../../../bridge/uploads";
import { done, field, invalid } from "../server/answers";
import { messageOf } from "../server/chatCalls";
import { request } from "../server/request";
import type { HostSide } from "./frame";
import { isBytes, sendBytes } from "./uploads";

export const stickersHandlers: HostSide<typeof stickers> = {
  list: () => field("stickers", ifList(listOf(sticker)), request("GET", "/stickers")),
  make(photo) {
    // The type comes first, since byteLength means something only for bytes.
    if (!isBytes(photo) || photo.byteLength === 0) return REFUSED;
    // A photo of exactly the maximum size passes.
    if (photo.byteLength > STICKER_PHOTO_MAX) return invalid("Pick a photo under 15 MB.");
    return field("sticker", sticker, sendBytes("POST", "/stickers", photo));
  },
  remove: (id) => (isUserId(id) ? done(request("DELETE", `/stickers/${id}`)) : REFUSED),
  // The reply is optional. A null replyToId becomes undefined, so the body that is sent has no
  // such key.
  send: (id, conversationId, replyToId) =>
    isUserId(id) && isUserId(conversationId) && isOptionalId(replyToId)
      ? messageOf(
          request("POST", `/stickers/${id}/send`, {
            conversationId,
            replyToId: replyToId ?? undefined,
          }),
        )
      : REFUSED,
};
