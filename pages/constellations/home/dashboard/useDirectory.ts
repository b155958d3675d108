import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { useAnswerTo, withPage } from "../../../foundation/answers/useAnswerTo";
import { api } from "../../basics/client";
import { knowingRequests } from "../../basics/ways/joining";

const PAUSE_MS = 250;

export interface Search {
  words: string;
  /** One of `CONSTELLATION_TYPES`. */
  type: string | null;
  tag: string | null;
}

export const NO_SEARCH: Search = { words: "", type: null, tag: null };

export const isSearch = ({ words, type, tag }: Search) => !!words.trim() || !!type || !!tag;

interface Found {
  results: DirectoryEntry[];
  hasMore: boolean;
}

function joined(old: Found, page: Found): Found {
  const results = withPage(old.results, page.results, ({ id }) => id);
  return { results, hasMore: page.hasMore && results.length > old.results.length };
}

const ask = ({ words, type, tag }: Search, offset?: number) =>
  knowingRequests(api.directory(words, type, tag, offset), ({ results }) => results);

/** The public constellations that fit. The last ones stay until the next have come. */
export function useDirectory(search: Search) {
  const words = search.words.trim();
  const question = isSearch(search) ? { ...search, words } : null;
  const { answer, answerTo, problem, addPage } = useAnswerTo(question, ask, PAUSE_MS);

  return {
    results: answer?.results,
    hasMore: answer?.hasMore ?? false,
    /** What the results answer. */
    answerTo,
    problem,
    async showMore(): Promise<void> {
      if (answer && answerTo) await addPage(ask(answerTo, answer.results.length), joined);
    },
  };
}
