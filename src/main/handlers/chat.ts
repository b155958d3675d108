/*
 * Carries the chat extras beside plain messages: GIFs, previews, polls, games and fireflies. Each
 * handler checks its arguments first and builds a path only from ids that passed. Operations that
 * change a message read the answer through `messageOf`, while GIF pages are read by their own
 * shape and fireflies are merely confirmed.
 */
import { readAs } from "../../../bridge/answers";
import {
  isFilledText,
  isListOf,
  isOneOf,
  isOptionalId,
  isRecord,
  isText,
  isUserId,
  isWholeNumber,
} from "../../../bridge/checks";
import type { chat } from "../../../bridge/groups/chat";
import { percentEncode } from "../../../bridge/percentEncode";
import { type ApiResult, REFUSED } from "../../../bridge/records/ApiResult";
import { GAME_KINDS, type GameMove } from "../../../bridge/records/ChatGame";
import { gifPage, isGifId } from "../../../bridge/records/Gif";
import { FIREFLY_EMOJI } from "../../../bridge/records/Message";
import { done } from "../server/answers";
import { chatPath, messageOf, messagePath, sendMessage } from "../server/chatCalls";
import { request } from "../server/request";
import type { HostSide } from "./frame";

/** The offset at which every list of GIFs ends. */
const END_OF_GIFS = 5000;
/**
 * Bounds both the number of options in a poll and, less one, the highest position a vote can name.
 */
const POLL_OPTIONS_MAX = 6;

const isPollText = (value: unknown) => isFilledText(value, 300);
/**
 * Votes name options by position counted from 0, so 0 to 5 pass and 6 doesn't.
 */
const isPollOption = (value: unknown) => isWholeNumber(value, 0, POLL_OPTIONS_MAX - 1);

/**
 * Expects a trimmed query, since a single space would count as a search instead of asking for what
 * is trending.
 */
async function findGifs(query: string, offset: number): Promise<ApiResult<unknown>> {
  // The null `next` ends the paging, and no request is made from here on.
  if (offset >= END_OF_GIFS) return { ok: true, data: { gifs: [], next: null } };
  return query
    ? request("GET", `/gifs/search?q=${percentEncode(query)}&offset=${offset}`)
    : request("GET", `/gifs/trending?offset=${offset}`);
}

/** The first form of move that fits, and nothing beside it. */
function cleanMove(move: unknown): GameMove | null {
  if (!isRecord(move)) return null;
  const { square, word, question, choice, reveal } = move;
  // The order of these checks decides which form wins. `{ square: 1.5, word: "amber" }` fails here
  // and becomes `{ word: "amber" }`, while a whole square would have left the word out.
  if (isWholeNumber(square)) return { square };
  if (isText(word, 10)) return { word };
  // Both numbers are needed. `{ question: 0, reveal: true }` falls through to `{ reveal: true }`,
  // and a question alone gives null.
  if (isWholeNumber(question) && isWholeNumber(choice)) return { question, choice };
  return reveal === true ? { reveal } : null;
}

export const chatHandlers: HostSide<typeof chat> = {
  // The default covers only a missing offset; null is refused. The limit of 50 applies before
  // trimming, and a blank query is allowed.
  gifs: (query, offset = 0) =>
    isText(query, 50) && isWholeNumber(offset, 0)
      ? readAs(gifPage, findGifs(query.trim(), offset))
      : REFUSED,
  // A GIF is an ordinary message with an empty body. A null reply id becomes undefined, as the
  // checks let both through.
  sendGif: (id, gifId, replyToId) =>
    isUserId(id) && isGifId(gifId) && isOptionalId(replyToId)
      ? messageOf(sendMessage(id, "", { gif: { id: gifId }, replyToId: replyToId ?? undefined }))
      : REFUSED,

  removePreview: (id, messageId) =>
    isUserId(id) && isUserId(messageId)
      ? messageOf(request("DELETE", `${messagePath(id, messageId)}/preview`))
      : REFUSED,

  // Question and options are sent as typed, outer spaces included. Anything but a literal true
  // makes a poll with a single choice.
  createPoll: (id, question, options, multi) =>
    isUserId(id) && isPollText(question) && isListOf(options, isPollText, 2, POLL_OPTIONS_MAX)
      ? messageOf(
          request("POST", `${chatPath(id)}/polls`, {
            question,
            options,
            multi: multi === true,
          }),
        )
      : REFUSED,
  // An empty list is a valid vote and is sent as such.
  vote: (id, messageId, options) =>
    isUserId(id) && isUserId(messageId) && isListOf(options, isPollOption, 0, POLL_OPTIONS_MAX)
      ? messageOf(request("PUT", `${messagePath(id, messageId)}/vote`, { options }))
      : REFUSED,
  closePoll: (id, messageId) =>
    isUserId(id) && isUserId(messageId)
      ? messageOf(request("POST", `${messagePath(id, messageId)}/close-poll`))
      : REFUSED,

  startGame: (id, kind) =>
    isUserId(id) && isOneOf(kind, GAME_KINDS)
      ? messageOf(request("POST", `${chatPath(id)}/games`, { kind }))
      : REFUSED,
  move(id, messageId, given) {
    // The cleaned move goes out, never the given object, so extra fields stay behind. Each valid
    // move is an object and so truthy, even `{ square: 0 }`.
    const move = cleanMove(given);
    return isUserId(id) && isUserId(messageId) && move
      ? messageOf(request("POST", `${messagePath(id, messageId)}/move`, move))
      : REFUSED;
  },

  fireflies: (id, emoji) =>
    isUserId(id) && isOneOf(emoji, FIREFLY_EMOJI)
      ? done(request("POST", `${chatPath(id)}/fireflies`, { emoji }))
      : REFUSED,
};
