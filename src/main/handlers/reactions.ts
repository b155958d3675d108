import { percentEncode } from "../../../bridge/percentEncode";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { Message } from "../../../bridge/records/Message";
import { invalid } from "../server/answers";
import { messageOf, messagePath } from "../server/chatCalls";
import { request } from "../server/request";

/** The picker adds the emoji's id to its key; a reaction that is there already has the key alone. */
const CUSTOM_EMOJI = /^(:\w{2,32}:)(?:#([0-9a-f-]{36}))?$/i;
const PLAIN_EMOJI_MAX = 32;

/** In a path, ".." would lead from the reaction back to the message, and delete that. */
const isDotSegment = (text: string) => text === "." || text === "..";

export async function react(
  conversationId: string,
  messageId: string,
  emoji: string,
  on: boolean,
): Promise<ApiResult<Message>> {
  const custom = CUSTOM_EMOJI.exec(emoji);
  if (!custom && (emoji.length > PLAIN_EMOJI_MAX || isDotSegment(emoji))) {
    return invalid("That isn't an emoji.");
  }

  const [, key = emoji, emojiId] = custom ?? [];
  const path = `${messagePath(conversationId, messageId)}/reactions/${percentEncode(key)}`;
  if (!on) return messageOf(request("DELETE", path));
  return messageOf(request("PUT", emojiId ? `${path}?id=${emojiId}` : path));
}
