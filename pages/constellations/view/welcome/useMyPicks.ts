import { useEffect, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { followChanges } from "../../../foundation/answers/followChanges";
import { answerOf } from "../../../foundation/answers/session";
import { tryLater } from "../../../foundation/answers/tryLater";
import { api } from "../../basics/client";
import type { Detail } from "../../basics/details";
import { useConstellation, useHere } from "../../basics/here";
import { memberOf } from "../../basics/rights";

/** Those that members give themselves. */
export const pickableIn = ({ roles }: Pick<Detail, "roles">) =>
  roles.filter(({ selfAssign }) => selfAssign);

async function findMyRoles(
  constellationId: string,
  me: User,
  after: string | null = null,
): Promise<readonly string[] | null> {
  const answer = await answerOf(api.members(constellationId, me.username, after));
  if (!answer?.ok) return null;
  const { members, next } = answer.data;
  const mine = members.find(({ user }) => user.id === me.id);
  return mine?.roleIds ?? (next ? findMyRoles(constellationId, me, next) : null);
}

/**
 * The roles that I have given myself, to begin with. Null until they are known: large constellations don't
 * list those who are not seen online, and to save none would take all away.
 */
export function useMyPicks() {
  const { me, constellationId } = useHere();
  const detail = useConstellation((each) => each);
  const pickable = pickableIn(detail).map(({ id }) => id);
  const [held, setHeld] = useState<readonly string[] | null>(
    () => memberOf(detail.members, me.id)?.roleIds ?? null,
  );

  const isMissing = held === null && pickable.length > 0;
  useEffect(() => {
    if (!isMissing) return;
    async function load(ended: AbortSignal): Promise<void> {
      const found = await findMyRoles(constellationId, me);
      if (ended.aborted) return;
      if (found) setHeld(found);
      else tryLater("constellations:myRoles", () => ended.aborted || load(ended));
    }
    return followChanges(load, () => false);
  }, [isMissing, constellationId, me]);
  return [held?.filter((id) => pickable.includes(id)) ?? null, setHeld] as const;
}
