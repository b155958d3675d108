import { ask } from "../operation";
import type { GameKind, GameMove } from "../records/ChatGame";
import { type GifPage, gifPage } from "../records/Gif";
import { type FireflyEmoji, type Message, message } from "../records/Message";
import { nothing } from "../shape";

/** What messages can carry: GIFs, polls, games, link previews. */
export const chat = {
  /** A blank query gives what is trending. */
  gifs: ask<[query: string, offset?: number], GifPage>(gifPage),
  sendGif: ask<[conversationId: string, gifId: string, replyToId?: string | null], Message>(
    message,
  ),

  removePreview: ask<[conversationId: string, messageId: string], Message>(message),

  createPoll: ask<
    [conversationId: string, question: string, options: string[], multi: boolean],
    Message
  >(message),
  /** Options go by their position; none takes the vote back. */
  vote: ask<[conversationId: string, messageId: string, options: number[]], Message>(message),
  closePoll: ask<[conversationId: string, messageId: string], Message>(message),

  startGame: ask<[conversationId: string, kind: GameKind], Message>(message),
  move: ask<[conversationId: string, messageId: string, move: GameMove], Message>(message),

  /** The swarm comes as an event, to the sender too. */
  fireflies: ask<[conversationId: string, emoji: FireflyEmoji], null>(nothing),
};
