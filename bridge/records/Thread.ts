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
