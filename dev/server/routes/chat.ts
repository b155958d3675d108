/*
 * Routes for the extras of a chat, most of them answering with the message they made or changed.
 * Those about a chat spread onChat into the world function, those about one message spread
 * onMessage. Moves are the odd ones out: their route is declared without fields, so moveIn sorts
 * the body into one of the kinds of move before play gets it.
 */
import { isRecord, isText, isWholeNumber } from "../../../bridge/checks";
import { GAME_KINDS, type GameMove } from "../../../bridge/records/ChatGame";
import { FIREFLY_EMOJI } from "../../../bridge/records/Message";
import { flag, listOf, number, oneOf, text } from "../http/fields";
import type { Route } from "../http/route";
import { api, type Call, form } from "../http/signedIn";
import { removePreview } from "../world/chats/changes";
import { play, startGame } from "../world/chats/games/playing";
import { gifPage } from "../world/chats/gifs";
import { closePoll, startPoll, vote } from "../world/chats/polls";
import { sendFireflies } from "../world/chats/reading";
import { invalid } from "../world/refusal";
import { onChat, onMessage } from "./lookUp";

/**
 * Trending and search share this: without a q the words are empty, and without an offset
 * Number(null) makes it 0.
 */
const gifs = ({ query }: Pick<Call, "query">) =>
  gifPage(query.get("q") ?? "", Number(query.get("offset")));

/**
 * The first shape that fits wins and the other keys are dropped: { square: 4, word: "moth" }
 * becomes { square: 4 }.
 */
function moveIn(body: unknown): GameMove {
  // A body that is no record is read as an empty one, so it ends in the refusal below instead of
  // failing here.
  const { square, word, question, choice, reveal } = isRecord(body) ? body : {};
  if (isWholeNumber(square)) return { square };
  if (isText(word, 10)) return { word };
  // Both are needed: a choice without its question falls through.
  if (isWholeNumber(question) && isWholeNumber(choice)) return { question, choice };
  if (reveal === true) return { reveal };
  throw invalid("That's no move.");
}

/** What messages can carry: GIFs, polls, games, link previews. */
export const chat: Route[] = [
  api("GET /gifs/trending", gifs),
  api("GET /gifs/search", gifs),
  api("DELETE /conversations/:chatId/messages/:messageId/preview", (call) => ({
    message: removePreview(...onMessage(call)),
  })),
  form(
    "POST /conversations/:chatId/polls",
    { question: text(300), options: listOf(text(300)), multi: flag },
    (call) => {
      // startPoll takes these one by one after the chat's own arguments, so their order counts.
      const { question, options, multi } = call.body;
      return { message: startPoll(...onChat(call), question, options, multi) };
    },
  ),
  form(
    "PUT /conversations/:chatId/messages/:messageId/vote",
    { options: listOf(number(0, 5)) },
    (call) => ({ message: vote(...onMessage(call), call.body.options) }),
  ),
  api("POST /conversations/:chatId/messages/:messageId/close-poll", (call) => ({
    message: closePoll(...onMessage(call)),
  })),
  form("POST /conversations/:chatId/games", { kind: oneOf(...GAME_KINDS) }, (call) => ({
    message: startGame(...onChat(call), call.body.kind),
  })),
  api("POST /conversations/:chatId/messages/:messageId/move", (call) => ({
    message: play(...onMessage(call), moveIn(call.body)),
  })),
  form("POST /conversations/:chatId/fireflies", { emoji: oneOf(...FIREFLY_EMOJI) }, (call) =>
    sendFireflies(...onChat(call), call.body.emoji),
  ),
];
