import { useState } from "react";
import { useConstellation } from "../../basics/here";
import { pickableIn, useMyRoles } from "../../basics/myRoles";

/** The roles that I give myself: those that I have, until I pick others. Null until they are known. */
export function useMyPicks() {
  const held = useMyRoles();
  const roles = useConstellation((detail) => detail.roles);
  const [picked, setPicked] = useState<readonly string[] | null>(null);
  const pickable = pickableIn({ roles }).map(({ id }) => id);
  const picks = held && (picked ?? held);
  return [picks?.filter((id) => pickable.includes(id)) ?? null, setPicked] as const;
}
