import { flag, id, listOf, oneOf, or, orNull, shape, text } from "../../shape";

/** "activity": the signals that were answered last come first. */
export const FORUM_SORTS = ["activity", "newest"] as const;
export type ForumSort = (typeof FORUM_SORTS)[number];

export interface ForumTag {
  id: string;
  name: string;
  color: string;
  /** Only the staff may put it on a signal. */
  staffOnly: boolean;
}

export interface ForumSettings {
  /** For those who write a signal. */
  guidelines: string | null;
  /** No signal goes without a tag. */
  requireTag: boolean;
  /** The order at first. */
  sort: ForumSort;
  tags: ForumTag[];
}

export const forumSettings = shape<ForumSettings>({
  guidelines: orNull(text),
  requireTag: or(flag, false),
  sort: or(oneOf(...FORUM_SORTS), "activity"),
  tags: listOf(
    shape<ForumTag>({ id, name: text, color: or(text, "gray"), staffOnly: or(flag, false) }),
  ),
});
