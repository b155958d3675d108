// What somebody edits of a nebula.
import type { Gate, Nebula } from "../../../../bridge/records/constellations/Nebula";
import { type ForumDraft, forumDraftOf, withTag } from "../../basics/forum/forumDraft";
import type { NebulaChanges } from "../basics/adminApi";

export interface NebulaDraft
  extends ForumDraft,
    Gate,
    Pick<
      Nebula,
      "name" | "readOnly" | "threadsStaffOnly" | "threadCloseDays" | "stageSpeakerLimit"
    > {
  /**
   * Always a string, so that a text field can hold it: a missing topic becomes "" here, and a
   * blank one goes back to null in `changesFrom`.
   */
  topic: string;
}

export const nebulaDraftOf = (nebula: Nebula): NebulaDraft => ({
  ...forumDraftOf(nebula),
  name: nebula.name,
  topic: nebula.topic ?? "",
  readOnly: nebula.readOnly,
  visibility: nebula.visibility,
  roleIds: nebula.roleIds,
  threadsStaffOnly: nebula.threadsStaffOnly,
  threadCloseDays: nebula.threadCloseDays,
  stageSpeakerLimit: nebula.stageSpeakerLimit,
});

/** All that can be set for its kind. */
export function changesFrom({ kind }: Pick<Nebula, "kind">, draft: NebulaDraft): NebulaChanges {
  // These go out for every kind. The others depend on it, since spreading `false` adds no field: a
  // stage sends its speaker limit but no `threadCloseDays`, which only text and forum send.
  const { name, topic, readOnly, visibility, roleIds } = draft;
  const { threadsStaffOnly, threadCloseDays, stageSpeakerLimit } = draft;
  // `newTag` is merged into the tags on saving, so one still being typed is passed along too. Tags
  // whose name is blank after trimming are dropped.
  const { guidelines, requireTag, sort, tags, newTag } = draft;
  return {
    ...{ name, readOnly, visibility, roleIds },
    topic: topic.trim() || null,
    ...(kind === "text" && { threadsStaffOnly, threadCloseDays }),
    ...(kind === "stage" && { stageSpeakerLimit }),
    ...(kind === "forum" && {
      threadCloseDays,
      forum: {
        guidelines: guidelines.trim() || null,
        ...{ requireTag, sort },
        tags: withTag(tags, newTag).filter((tag) => tag.name.trim()),
      },
    }),
  };
}
