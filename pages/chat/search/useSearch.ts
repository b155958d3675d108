import { useEffect, useState } from "react";
import type { FoundMessage, MessageSearchPage } from "../../../bridge/records/Message";
import type { User } from "../../../bridge/records/User";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { nimbro } from "../../foundation/bridge";

const QUERY_MIN = 2;
const PAUSE_MS = 300;

interface Search {
  phase: "idle" | "searching" | "error" | "done";
  error: string;
  /** What the results answer, which may be older than what is typed by now. */
  query: string;
  chatId: string | null;
  results: readonly FoundMessage[];
  hasMore: boolean;
  /** Everybody whom an answer has named so far. */
  people: ReadonlyMap<string, User>;
}

const isTooShort = (typed: string) => typed.trim().length < QUERY_MIN;

const ask = ({ query, chatId }: Pick<Search, "query" | "chatId">, before?: FoundMessage) =>
  nimbro.conversations.search(query, chatId ?? undefined, before?.id);

const withPage = (
  old: Search,
  results: readonly FoundMessage[],
  { people, hasMore }: MessageSearchPage,
): Search => ({
  ...old,
  results,
  hasMore,
  people: new Map([...old.people, ...people.map((person) => [person.id, person] as const)]),
});

/** Searches as its person types; null searches all chats. Old results stay until new ones are there. */
export function useSearch(typed: string, chatId: string | null) {
  const [search, setSearch] = useState<Search>(() => ({
    phase: isTooShort(typed) ? "idle" : "searching",
    error: "",
    query: "",
    chatId,
    results: [],
    hasMore: false,
    people: new Map(),
  }));

  useEffect(() => {
    if (isTooShort(typed)) {
      setSearch((old) => ({ ...old, phase: "idle", results: [], hasMore: false }));
      return;
    }
    const asked = { query: typed.trim(), chatId };
    let drop: (() => void) | undefined;
    const pause = setTimeout(() => {
      setSearch((old) => ({ ...old, phase: "searching" }));
      drop = whileWanted(ask(asked), (answer) =>
        setSearch((old) => {
          if (answer.ok) {
            const { data } = answer;
            return withPage({ ...old, ...asked, phase: "done" }, data.results, data);
          }
          const error = answer.message || "Couldn't search right now.";
          return { ...old, phase: "error", error };
        }),
      );
    }, PAUSE_MS);
    return () => {
      clearTimeout(pause);
      drop?.();
    };
  }, [typed, chatId]);

  async function showMore(): Promise<void> {
    const last = search.results.at(-1);
    if (!last) return;
    const answer = await ask(search, last);
    if (!answer.ok) return;
    setSearch((now) => {
      // Another search has begun, or a second press has been answered already.
      if (now.phase === "searching" || now.results.at(-1) !== last) return now;
      const shown = new Set(now.results.map(({ id }) => id));
      const added = answer.data.results.filter(({ id }) => !shown.has(id));
      return withPage(now, [...now.results, ...added], answer.data);
    });
  }

  return { ...search, showMore };
}
