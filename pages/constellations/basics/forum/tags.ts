// The tags of a forum, and which of them somebody may put on a signal.
import type { ForumTag } from "../../../../bridge/records/constellations/Forum";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

export const POST_TAGS_MAX = 3;

type ForumTagColor = "blue" | "red" | "green" | "violet" | "amber" | "gray";

/** Each by day and by night. */
const FORUM_TAG_COLORS: Record<ForumTagColor, { color: string; background: string }> = {
  blue: {
    color: "light-dark(#1e40af, #a9c8ff)",
    background: "light-dark(#dbeafe, #1d3a78)",
  },
  red: {
    color: "light-dark(#9f1239, #ffb3c1)",
    background: "light-dark(#ffe4e6, #5c1e34)",
  },
  green: {
    color: "light-dark(#166534, #9be3b4)",
    background: "light-dark(#dcfce7, #17492e)",
  },
  violet: {
    color: "light-dark(#6b21a8, #dcbcff)",
    background: "light-dark(#f3e8ff, #482b70)",
  },
  amber: {
    color: "light-dark(#92400e, #fbd38a)",
    background: "light-dark(#fef3c7, #553713)",
  },
  gray: {
    color: "light-dark(#44403c, #dcd8d3)",
    background: "light-dark(#e7e5e4, #44434b)",
  },
};

export const TAG_COLOR_CHOICES = Object.keys(FORUM_TAG_COLORS) as ForumTagColor[];

const looks = new Map<string, (typeof FORUM_TAG_COLORS)[ForumTagColor]>(
  Object.entries(FORUM_TAG_COLORS),
);

/** The server may know colours that this version does not. */
export const lookOf = ({ color }: Pick<ForumTag, "color">) =>
  looks.get(color) ?? FORUM_TAG_COLORS.gray;

const NONE: ForumTag[] = [];

export const tagsOf = ({ forum }: Pick<Nebula, "forum">): readonly ForumTag[] =>
  forum?.tags ?? NONE;

/** Those of a signal, in its own order. Some may be gone from the forum. */
export const tagsOn = (tagIds: readonly string[], nebula: Pick<Nebula, "forum">): ForumTag[] =>
  tagIds.flatMap((id) => tagsOf(nebula).find((tag) => tag.id === id) ?? []);

/** The one that says that a signal is solved, where the forum has such a tag. */
export const solvedTagOf = (nebula: Pick<Nebula, "forum">): ForumTag | undefined =>
  tagsOf(nebula).find(({ name }) => name.toLowerCase() === "solved");

/** Not where the staff alone could add one. */
export const needsTag = ({ forum }: Pick<Nebula, "forum">, isStaff: boolean): boolean =>
  !!forum?.requireTag && forum.tags.some(({ staffOnly }) => !staffOnly || isStaff);
