import { requestAs } from "../../../../bridge/answers";
import { type EmojiRef, emojiRef, message } from "../../../../bridge/records/Message";
import {
  count,
  flag,
  id,
  ifList,
  listOf,
  nothing,
  or,
  orNull,
  type Reader,
  shape,
  text,
} from "../../../../bridge/shape";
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

const customEmoji = shape<CustomEmoji>({ ...emojiRef.fields, outside: or(flag, false) });

const emojiSet = shape<EmojiSet>({
  constellation: shape({ id, name: text }),
  emoji: listOf(customEmoji),
  stickers: listOf(customEmoji),
});

const listedEmoji = shape<ListedEmoji>({
  ...customEmoji.fields,
  animated: or(flag, false),
  createdBy: orNull(shape({ displayName: text })),
});

const emojiListing = shape<EmojiListing>({
  emoji: ifList(listOf(listedEmoji)),
  stickers: listOf(listedEmoji),
  limits: shape({ emoji: count, stickers: count }),
  canManage: or(flag, false),
});

const emojiOrigin = shape<EmojiOrigin>({
  ...emojiRef.fields,
  constellation: orNull(shape({ name: text, public: or(flag, false) })),
  member: or(flag, false),
});

const request = <Data>(
  read: Reader<Data>,
  ...call: Parameters<typeof nimbro.constellations.request>
) => requestAs(read, nimbro.constellations.request, ...call);

const listPath = (constellationId: string) => `/constellations/${constellationId}/emoji`;

export const emojiApi = {
  mine: () => request(shape({ sets: ifList(listOf(emojiSet)) }), "GET", "/emoji/mine"),
  list: (constellationId: string) => request(emojiListing, "GET", listPath(constellationId)),
  change: (
    constellationId: string,
    emojiId: string,
    changes: { name: string } | { outside: boolean },
  ) => request(nothing, "PATCH", `${listPath(constellationId)}/${emojiId}`, changes),
  remove: (constellationId: string, emojiId: string) =>
    request(nothing, "DELETE", `${listPath(constellationId)}/${emojiId}`),
  info: (emojiId: string) => request(emojiOrigin, "GET", `/emoji/${emojiId}/info`),
  sendSticker: (stickerId: string, conversationId: string, replyToId?: string | null) =>
    request(shape({ message }), "POST", `/emoji/${stickerId}/send`, {
      conversationId,
      ...(replyToId && { replyToId }),
    }),
};
