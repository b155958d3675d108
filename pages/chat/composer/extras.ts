// GIFs, stickers, polls and games: what goes out at once, beside the queue.
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { GameKind } from "../../../bridge/records/ChatGame";
import type { Gif } from "../../../bridge/records/Gif";
import type { Message } from "../../../bridge/records/Message";
import type { Sticker } from "../../../bridge/records/Sticker";
import { nimbro } from "../../foundation/bridge";
import { emojiApi } from "../../foundation/emoji/custom/api";
import type { Chat } from "../conversation/chat";
import type { Posting } from "./posting";

export function createExtras(chat: Chat, posting: Posting) {
  const { conversationId } = chat;

  function post(call: Promise<ApiResult<Message>>): Promise<boolean> {
    chat.followBottom();
    return chat.takeSent(call);
  }

  function postQuoting(send: (replyToId: string | null) => Promise<ApiResult<Message>>): void {
    const quoted = posting.takeReply();
    void post(send(quoted?.id ?? null));
    chat.focusComposer();
  }

  async function sendFromSet(stickerId: string, replyToId: string | null) {
    const answer = await emojiApi.sendSticker(stickerId, conversationId, replyToId);
    return answer.ok ? { ...answer, data: answer.data.message } : answer;
  }

  return {
    sendGif: ({ id }: Gif) =>
      postQuoting((replyToId) => nimbro.chat.sendGif(conversationId, id, replyToId)),
    sendSticker: ({ id }: Sticker) =>
      postQuoting((replyToId) => nimbro.stickers.send(id, conversationId, replyToId)),
    /** One of a constellation's. */
    sendCxSticker: (id: string) => postQuoting((replyToId) => sendFromSet(id, replyToId)),

    /** Answers whether the poll was posted. */
    createPoll: (question: string, options: string[], multi: boolean) =>
      post(nimbro.chat.createPoll(conversationId, question, options, multi)),
    startGame: (kind: GameKind) => post(nimbro.chat.startGame(conversationId, kind)),
  };
}
