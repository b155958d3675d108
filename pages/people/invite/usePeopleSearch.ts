// Finding people by name, and asking, accepting or taking back a friendship from the results.
import { useEffect, useEffectEvent, useState } from "react";
import type { ApiFailure, ApiResult } from "../../../bridge/records/ApiResult";
import type { PersonResult, Relationship } from "../../../bridge/records/Friend";
import { nimbro } from "../../foundation/bridge";
import { whileWanted } from "../../foundation/lateAnswers";

export const SHORTEST_QUERY = 2;
export const SEARCH_WAIT_MS = 250;

/** Takes the one step that there is from here, and answers where it has led. */
async function takeStep(person: PersonResult): Promise<ApiResult<Relationship>> {
  if (person.relationship === "none") {
    const result = await nimbro.friends.sendRequest(person.username);
    if (!result.ok) return result;
    return { ok: true, data: result.data.status === "accepted" ? "friends" : "outgoing" };
  }
  const accepting = person.relationship === "incoming";
  const result = await nimbro.friends[accepting ? "accept" : "removeRequest"](person.id);
  return result.ok ? { ok: true, data: accepting ? "friends" : "none" } : result;
}

interface Listeners {
  onChanged: () => void;
  onSessionExpired: () => void;
}

/** `query` comes trimmed. */
export function usePeopleSearch(query: string, { onChanged, onSessionExpired }: Listeners) {
  // Without people, the search for that query has failed.
  const [answer, setAnswer] = useState<{ query: string; people?: PersonResult[] }>();
  const [busyId, setBusyId] = useState<string>();
  const [message, setMessage] = useState<string>();

  function fail({ error, message }: ApiFailure): void {
    if (error === "unauthorized") onSessionExpired();
    else setMessage(message);
  }

  const takeAnswer = useEffectEvent((result: ApiResult<PersonResult[]>) => {
    setAnswer({ query, people: result.ok ? result.data : undefined });
    if (result.ok) setMessage(undefined);
    else fail(result);
  });

  useEffect(() => {
    if (query.length < SHORTEST_QUERY) return;
    let dropAnswer: (() => void) | undefined;
    const timer = setTimeout(() => {
      dropAnswer = whileWanted(nimbro.friends.search(query), takeAnswer);
    }, SEARCH_WAIT_MS);
    return () => {
      clearTimeout(timer);
      dropAnswer?.();
    };
  }, [query]);

  async function act(person: PersonResult): Promise<void> {
    setBusyId(person.id);
    setMessage(undefined);
    const result = await takeStep(person);
    setBusyId((id) => (id === person.id ? undefined : id));
    if (!result.ok) return fail(result);

    const changed = (each: PersonResult) =>
      each.id === person.id ? { ...each, relationship: result.data } : each;
    setAnswer((kept) => kept && { ...kept, people: kept.people?.map(changed) });
    onChanged();
  }

  const answered = answer?.query === query;
  const searching = query.length >= SHORTEST_QUERY && !answered;
  return { people: answered ? answer.people : undefined, searching, busyId, message, act };
}
