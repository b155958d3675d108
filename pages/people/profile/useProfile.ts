import { useEffect, useEffectEvent, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { PreviewChoice, Profile } from "../../../bridge/records/Profile";
import type { User } from "../../../bridge/records/User";
import { nimbro } from "../../foundation/bridge";
import { paced } from "../../foundation/paced";
import { useShowAfterDelay } from "../../foundation/scenes/Skeletons";
import { answerOf } from "../../foundation/session";

/** Asks now, when something on the card changes and when the line is back. */
function followProfile(
  userId: string,
  audience: PreviewChoice | undefined,
  take: (answer: ApiResult<Profile>) => void,
): () => void {
  const life = new AbortController();
  const load = paced(async () => {
    const { get, getMine } = nimbro.profile;
    const answer = await answerOf(audience ? getMine(audience) : get(userId));
    if (answer && !life.signal.aborted) take(answer);
  }, life.signal);
  const stopListening = nimbro.onEvent((event) => {
    const isBack = event.type === "connection" && event.connected;
    const isChanged = event.type === "profile:changed" && event.userId === userId;
    // It says which constellations the viewer is in.
    const hasJoined = event.type === "constellations:changed";
    if (isBack || isChanged || hasJoined) load();
  });
  load();
  return () => {
    life.abort();
    stopListening();
  };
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
    ready: overdue || loaded !== undefined || problem !== null,
  };
}
