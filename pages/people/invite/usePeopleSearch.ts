// Finding people by name, and asking, accepting or taking back a friendship from the results.
import { useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { AppEvent } from "../../../bridge/records/AppEvent";
import type { PersonResult, Relationship } from "../../../bridge/records/Friend";
import { createHearing } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { useAnswerTo } from "../../foundation/answers/useAnswerTo";
import { nimbro } from "../../foundation/bridge";
import { useAfterChange } from "../../foundation/useAfterChange";
import { whileBusy } from "../basics/busy";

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

/** What it changes in the people who were found. */
type Step = (people: PersonResult[]) => PersonResult[];

const concerns = ({ type }: AppEvent) => type === "friends:changed";

/** `query` comes trimmed. */
export function usePeopleSearch(query: string, onChanged: () => void) {
  /** Of mine. A search that is on its way may not know of them. */
  const [steps] = useState(createHearing<Step>);
  const [refusal, setRefusal] = useState<string | null>(null);

  async function find(query: string): Promise<ApiResult<PersonResult[]>> {
    const [result, heard] = await steps.during(nimbro.friends.search(query));
    if (!result.ok) return result;
    return { ok: true, data: heard.reduce((people, step) => step(people), result.data) };
  }

  // A card over the results can end a friendship that they show.
  const question = query.length < SHORTEST_QUERY ? null : query;
  const search = useAnswerTo(question, find, SEARCH_WAIT_MS, concerns);
  const { answer, answerTo, isAsking, problem, change } = search;
  useAfterChange(answerTo, () => setRefusal(null));

  async function act(person: PersonResult): Promise<void> {
    setRefusal(null);
    const result = await whileBusy(person.id, answerOf(takeStep(person), setRefusal));
    if (!result?.ok) return;

    const step: Step = (people) =>
      people.map((each) => (each.id === person.id ? { ...each, relationship: result.data } : each));
    steps.note(step);
    change(step);
    onChanged();
  }

  const people = answerTo === query ? answer : null;
  return {
    people,
    searching: isAsking,
    /** What was typed before had found people. */
    refining: isAsking && !!answer?.length,
    message: refusal ?? problem,
    act,
  };
}
