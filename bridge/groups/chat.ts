import { gifServerFrom } from "../launchFlags";
import { ask, launchValue } from "../operation";
import type { GameKind, GameMove } from "../records/ChatGame";
import type { GifPage } from "../records/Gif";
import type { FireflyEmoji, Message } from "../records/Message";

/** What messages can carry: GIFs, polls, games, link previews. */
export const chat = {
  /** The origin of the pictures of GIFs, when it is not the build's. */
  gifServer: launchValue(({ argv }) => gifServerFrom(argv)),
  /** A blank query gives what is trending. */
  gifs: ask<[query: string, offset?: number], GifPage>(),
  sendGif: ask<[conversationId: string, gifId: string, replyToId?: string | null], Message>(),

  removePreview: ask<[conversationId: string, messageId: string], Message>(),

  createPoll: ask<
    [conversationId: string, question: string, options: string[], multi: boolean],
    Message
  >(),
  /** Options go by their position; none takes the vote back. */
  vote: ask<[conversationId: string, messageId: string, options: number[]], Message>(),
  closePoll: ask<[conversationId: string, messageId: string], Message>(),

  startGame: ask<[conversationId: string, kind: GameKind], Message>(),
  move: ask<[conversationId: string, messageId: string, move: GameMove], Message>(),

  /** The swarm comes as an event, to the sender too. */
  fireflies: ask<[conversationId: string, emoji: FireflyEmoji], null>(),
};
