import { useEffect, useEffectEvent, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { PreviewChoice, Profile } from "../../../bridge/records/Profile";
import type { User } from "../../../bridge/records/User";
import { followChanges } from "../../foundation/answers/followChanges";
import { answerOf } from "../../foundation/answers/session";
import { nimbro } from "../../foundation/bridge";
import { useShowAfterDelay } from "../../foundation/scenes/Skeletons";

function followProfile(
  userId: string,
  audience: PreviewChoice | undefined,
  take: (answer: ApiResult<Profile>) => void,
): () => void {
  const { get, getMine } = nimbro.profile;
  return followChanges(
    async (ended) => {
      const answer = await answerOf(audience ? getMine(audience) : get(userId));
      if (answer && !ended.aborted) take(answer);
    },
    (event) =>
      (event.type === "profile:changed" && event.userId === userId) ||
      // A profile says which constellations the viewer is in.
      event.type === "constellations:changed",
  );
}

interface Options {
  /** For one's own profile, as others would see it. */
  audience?: PreviewChoice;
  /** There is no such profile, or none for me. */
  onGone: () => void;
}

/**
 * A person's profile. Until it has come it is only what one knows of the person, and not `ready` to be
 * shown for as long as a fast answer takes.
 */
export function useProfile(person: User, { audience, onGone }: Options) {
  const [loaded, setLoaded] = useState<{ profile: Profile; audience?: PreviewChoice }>();
  const [problem, setProblem] = useState<string | null>(null);
  const overdue = useShowAfterDelay();

  const take = useEffectEvent((answer: ApiResult<Profile>) => {
    if (answer.ok) setLoaded({ profile: answer.data, audience });
    else if (answer.error === "not_found") return onGone();
    setProblem(answer.ok ? null : answer.message);
  });
  useEffect(() => followProfile(person.id, audience, take), [person.id, audience]);

  return {
    profile: loaded?.profile ?? { ...person, bio: null, joinedAt: null, presence: null },
    /** Whose view that is: the last one stays until another has come. */
    shownAs: loaded ? loaded.audience : audience,
    problem,
    awaited: !loaded && !problem,
    ready: overdue || loaded !== undefined || problem !== null,
  };
}
