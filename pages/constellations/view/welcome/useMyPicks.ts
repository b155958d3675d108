import { useEffect, useState } from "react";
import type { User } from "../../../../bridge/records/User";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { showToast } from "../../../foundation/toast";
import { api } from "../../basics/client";
import type { Detail } from "../../basics/details";
import { memberOf } from "../../basics/rights";
import { useConstellation, useHere } from "../here";

/** Those that members give themselves. */
export const pickableIn = ({ roles }: Pick<Detail, "roles">) =>
  roles.filter(({ selfAssign }) => selfAssign);

async function findMyRoles(
  constellationId: string,
  me: User,
  after: string | null = null,
): Promise<readonly string[] | null> {
  const answer = await answerOf(api.members(constellationId, me.username, after), showToast);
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
    if (isMissing) return whileWanted(findMyRoles(constellationId, me), setHeld);
  }, [isMissing, constellationId, me]);
  return [held?.filter((id) => pickable.includes(id)) ?? null, setHeld] as const;
}
