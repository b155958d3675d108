// What a constellation is, as a form that somebody fills in while others may change it too.
import { useState } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { isEqual } from "../../../foundation/answers/reuse";
import type { Detail } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";

type Told = Pick<Detail, "name" | "description" | "visibility" | "type" | "tags">;

/** As the fields hold it. */
const fieldsOf = ({ name, description, visibility, type, tags }: Told) => ({
  name,
  description: description ?? "",
  visibility,
  type: type ?? "",
  tags,
});

/** As the server keeps it. */
const toldBy = ({ name, description, type, ...rest }: ReturnType<typeof fieldsOf>): Told => ({
  ...rest,
  name: name.trim(),
  description: description.trim() || null,
  type: type || null,
});

function useTold(): Told {
  const name = useConstellation((detail) => detail.name);
  const description = useConstellation((detail) => detail.description);
  const visibility = useConstellation((detail) => detail.visibility);
  const type = useConstellation((detail) => detail.type);
  const tags = useConstellation((detail) => detail.tags);
  return { name, description, visibility, type, tags };
}

/** A field that nobody has touched follows what others change, and is sent as they have left it. */
export function useAbout() {
  const { constellationId } = useHere();
  const { run } = useChanges();
  const busy = useIsBusy();
  const loaded = fieldsOf(useTold());
  const draft = useDraft(loaded, `overview of ${constellationId}`);
  const { fields, change, forget, whileSending } = draft;
  /** A genre tag becomes one once its field is left, which the press on "Save changes" does. */
  const [isTyping, setTyping] = useState(false);
  const told = toldBy(loaded);
  const mine = Object.entries(toldBy(fields)).filter(
    ([name, value]) => !isEqual(told[name as keyof Told], value),
  );

  return {
    fields,
    change(changes: Partial<typeof fields>): void {
      change(changes);
      // What is put back as it was is no wish of mine, unless it undoes what is being saved.
      if (!busy) forget(loaded);
    },
    setTyping,
    isChanged: mine.length > 0 || isTyping,
    isWritten: mine.length > 0 && draft.isWritten,
    /** Tells whether it has worked. */
    save: async (): Promise<boolean> =>
      // What was typed may be no tag.
      mine.length > 0 &&
      whileSending(
        run((newest) =>
          adminApi.update(constellationId, {
            ...toldBy(fieldsOf(newest)),
            ...Object.fromEntries(mine),
          }),
        ),
      ),
  };
}

export type About = ReturnType<typeof useAbout>;
