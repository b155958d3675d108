import { count, firstOf, flag, id, or, orNull, shape, textUpTo } from "../../shape";

/** The summary of a trail: the replies to a message in a nebula, or a post in a forum. */
export interface Thread {
  id: string;
  nebulaId: string;
  parentMessageId: string | null;
  title: string;
  tagIds: string[];
  authorId: string | null;
  replyCount: number;
  createdAt: string;
  lastMessageAt: string;
  closed: boolean;
  pinned: boolean;
  answerMessageId: string | null;
  preview: string | null;
  /** Up to three people who wrote last. */
  recentIds: string[];
  /** The viewer's own. An event knows no viewer: there they are false and 0. */
  following: boolean;
  unread: number;
}

const timeText = or(textUpTo(40), "");

export const thread = shape<Thread>({
  id,
  nebulaId: id,
  parentMessageId: orNull(id),
  title: textUpTo(120),
  tagIds: firstOf(10, id),
  authorId: orNull(id),
  replyCount: count,
  createdAt: timeText,
  lastMessageAt: timeText,
  closed: or(flag, false),
  pinned: or(flag, false),
  answerMessageId: orNull(id),
  preview: orNull(textUpTo(200)),
  recentIds: firstOf(3, id),
  following: or(flag, false),
  unread: count,
});
