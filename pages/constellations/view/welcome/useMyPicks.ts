import { useDraft } from "../../../foundation/answers/drafts";
import { useConstellation, useHere } from "../../basics/here";
import { pickableIn, useMyRoles } from "../../basics/myRoles";

interface Picked {
  picked: readonly string[] | null;
}

/** The roles that I give myself: those that I have, until I pick others. Null until they are known. */
export function useMyPicks() {
  const held = useMyRoles();
  const roles = useConstellation((detail) => detail.roles);
  const { fields, change } = useDraft<Picked>(
    { picked: null },
    `roles in ${useHere().constellationId}`,
  );
  const pickable = pickableIn({ roles }).map(({ id }) => id);
  const picks = held && (fields.picked ?? held);
  const setPicked = (picked: readonly string[]) => change({ picked });
  return [picks?.filter((id) => pickable.includes(id)) ?? null, setPicked] as const;
}
