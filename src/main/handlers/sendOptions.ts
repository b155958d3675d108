import { isIdList, isRecord, isTextLike, isUserId } from "../../../bridge/checks";
import type { SendOptions } from "../../../bridge/records/Message";

const CLIENT_ID = /^[\w-]{8,64}$/;
const EMOJI_MAX = 30;

/** Keeps the options that are valid: a bad one must not cost the message. */
export function cleanSendOptions(options: unknown): SendOptions {
  if (!isRecord(options)) return {};
  const { lantern, clientId, emojis, threadId, alsoInNebula } = options;
  return {
    ...(lantern === true && { lantern }),
    ...(isTextLike(clientId, CLIENT_ID) && { clientId }),
    ...(isIdList(emojis, 1, EMOJI_MAX) && { emojis }),
    ...(isUserId(threadId) && { threadId, ...(alsoInNebula === true && { alsoInNebula }) }),
  };
}
