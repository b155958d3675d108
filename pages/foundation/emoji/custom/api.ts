import type { ApiResult } from "../../../../bridge/records/ApiResult";
import type { EmojiRef, Message } from "../../../../bridge/records/Message";
import { nimbro } from "../../bridge";

/** A constellation's own emoji, or one of its stickers. */
export interface CustomEmoji extends EmojiRef {
  /** Members may use it in chats outside its constellation. */
  outside: boolean;
}

export interface EmojiSet {
  constellation: { id: string; name: string };
  emoji: CustomEmoji[];
  stickers: CustomEmoji[];
}

export interface ListedEmoji extends CustomEmoji {
  animated: boolean;
  createdBy: { displayName: string } | null;
}

export interface EmojiListing {
  emoji: ListedEmoji[];
  stickers: ListedEmoji[];
  limits: { emoji: number; stickers: number };
  canManage: boolean;
}

export interface EmojiOrigin extends EmojiRef {
  /** None when the constellation is private. */
  constellation: { name: string; public: boolean } | null;
  /** Whether the viewer belongs to it. */
  member: boolean;
}

const request = <Data>(...call: Parameters<typeof nimbro.constellations.request>) =>
  nimbro.constellations.request(...call) as Promise<ApiResult<Data>>;

const listPath = (constellationId: string) => `/constellations/${constellationId}/emoji`;

export const emojiApi = {
  mine: () => request<{ sets: EmojiSet[] }>("GET", "/emoji/mine"),
  list: (constellationId: string) => request<EmojiListing>("GET", listPath(constellationId)),
  change: (
    constellationId: string,
    emojiId: string,
    changes: { name: string } | { outside: boolean },
  ) => request("PATCH", `${listPath(constellationId)}/${emojiId}`, changes),
  remove: (constellationId: string, emojiId: string) =>
    request("DELETE", `${listPath(constellationId)}/${emojiId}`),
  info: (emojiId: string) => request<EmojiOrigin>("GET", `/emoji/${emojiId}/info`),
  sendSticker: (stickerId: string, conversationId: string, replyToId?: string | null) =>
    request<{ message: Message }>("POST", `/emoji/${stickerId}/send`, {
      conversationId,
      ...(replyToId && { replyToId }),
    }),
};
