import type { ForumSettings, ForumTag } from "../../../../bridge/records/constellations/Forum";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { TAG_COLOR_CHOICES, tagsOf } from "./tags";

export const FORUM_TAGS_MAX = 20;
export const FORUM_TAG_NAME_MAX = 24;
export const FORUM_GUIDELINES_MAX = 2000;

/** One that is new has no id until the server has it. */
export type DraftTag = Omit<ForumTag, "id"> & { id?: string };

/** The settings of a forum, while somebody edits them. */
export interface ForumDraft extends Omit<ForumSettings, "guidelines" | "tags"> {
  guidelines: string;
  tags: DraftTag[];
  /** Typed, and not yet among them. */
  newTag: string;
}

/** Of a new forum. */
export const STARTER_TAGS: readonly DraftTag[] = [
  { name: "Question", color: "blue", staffOnly: false },
  { name: "Guide", color: "violet", staffOnly: false },
  { name: "Solved", color: "green", staffOnly: true },
];

export const forumDraftOf = (nebula: Pick<Nebula, "forum">): ForumDraft => ({
  guidelines: nebula.forum?.guidelines ?? "",
  requireTag: nebula.forum?.requireTag ?? false,
  sort: nebula.forum?.sort ?? "activity",
  tags: tagsOf(nebula).map((tag) => ({ ...tag })),
  newTag: "",
});

/** The next one is of the next colour. No two have the same name. */
export function withTag(tags: readonly DraftTag[], typed: string): DraftTag[] {
  const name = typed.trim();
  const isKnown = tags.some((tag) => tag.name.toLowerCase() === name.toLowerCase());
  if (!name || isKnown) return [...tags];
  const color = TAG_COLOR_CHOICES[tags.length % TAG_COLOR_CHOICES.length] ?? "gray";
  return [...tags, { name, color, staffOnly: false }];
}
