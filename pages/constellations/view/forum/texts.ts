import type { ForumSort } from "../../../../bridge/records/constellations/Forum";
import type { Thread } from "../../../../bridge/records/constellations/Thread";

export const repliesTo = ({ replyCount }: Pick<Thread, "replyCount">): string =>
  replyCount === 1 ? "1 reply" : `${replyCount} replies`;

export const SORTS: readonly { value: ForumSort; label: string }[] = [
  { value: "activity", label: "Latest activity" },
  { value: "newest", label: "Newest signals" },
];
