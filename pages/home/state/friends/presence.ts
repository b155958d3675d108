// Every change to the store of presences goes through here.
import type { Friend } from "../../../../bridge/records/Friend";
import type { Presence } from "../../../../bridge/records/Presence";
import { publishSoon } from "../../../foundation/answers/bursts";
import { createHearing } from "../../../foundation/answers/lateAnswers";
import { reuseMap } from "../../../foundation/answers/reuse";
import { perSession } from "../../../foundation/answers/session";
import { usePresence } from "../../../people/basics/presence";

type News = readonly [userId: string, presence: Presence];

const events = perSession(() => ({
  ...createHearing<News>(),
  /** What they have changed and the store has yet to hear. */
  gathered: new Map<string, Presence>(),
}));

function setPresences(entries: Iterable<News>): void {
  events().gathered.clear();
  const old = usePresence.getState().presence;
  const presence = reuseMap(old, entries);
  if (presence !== old) usePresence.setState({ presence });
}

const publish = () => setPresences([...usePresence.getState().presence, ...events().gathered]);

export function notePresence(userId: string, presence: Presence): void {
  events().note([userId, presence]);
  events().gathered.set(userId, presence);
  publishSoon(publish);
}

/** Gives a call's answer, and what was heard while it was on its way. */
export const withPresences = <Answer>(call: Promise<Answer>) => events().during(call);

/** `heard` is newer than the friends. */
export function takePresences(friends: readonly Friend[], heard: readonly News[]): void {
  const newer = new Map(heard);
  setPresences(
    friends.flatMap((friend): News[] => {
      const presence = newer.get(friend.id) ?? friend.presence;
      return presence ? [[friend.id, presence]] : [];
    }),
  );
}
