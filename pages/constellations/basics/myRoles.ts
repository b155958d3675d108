// The roles that I hold in the constellation that is open.
import { useEffect, useState } from "react";
import type { User } from "../../../bridge/records/User";
import { followChanges } from "../../foundation/answers/followChanges";
import { answerOf, type Tell } from "../../foundation/answers/session";
import { tryLater } from "../../foundation/answers/tryLater";
import { api } from "./client";
import type { Detail } from "./details";
import { useConstellation, useHere } from "./here";
import { memberOf } from "./rights";

/** Those that members give themselves. */
export const pickableIn = ({ roles }: Pick<Detail, "roles">) =>
  roles.filter(({ selfAssign }) => selfAssign);

/** As the server has them now, however large the constellation is. Null when it doesn't tell. */
export async function findMyRoles(
  constellationId: string,
  me: User,
  tell?: Tell,
  after: string | null = null,
): Promise<readonly string[] | null> {
  const answer = await answerOf(api.members(constellationId, me.username, after), tell);
  if (!answer?.ok) return null;
  const { members, next } = answer.data;
  const mine = members.find(({ user }) => user.id === me.id);
  return mine?.roleIds ?? (next ? findMyRoles(constellationId, me, tell, next) : null);
}

/**
 * Null until they are known: large constellations don't list those who are not seen online, and to save none
 * would take all away.
 */
export function useMyRoles(): readonly string[] | null {
  const { me, constellationId } = useHere();
  const listed = useConstellation(({ members }) => memberOf(members, me.id)?.roleIds);
  const hasPickable = useConstellation((detail) => pickableIn(detail).length > 0);
  const [found, setFound] = useState<readonly string[] | null>(null);

  const isMissing = !listed && hasPickable;
  useEffect(() => {
    if (!isMissing) return;
    async function load(ended: AbortSignal): Promise<void> {
      const mine = await findMyRoles(constellationId, me);
      if (ended.aborted) return;
      if (mine) setFound(mine);
      else tryLater("constellations:myRoles", () => ended.aborted || load(ended));
    }
    return followChanges(
      load,
      (event) =>
        event.type === "constellation:updated" && event.constellationId === constellationId,
    );
  }, [isMissing, constellationId, me]);
  return listed ?? found;
}
