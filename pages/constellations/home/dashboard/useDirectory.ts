import type { DirectoryEntry } from "../../../../bridge/records/constellations/Joining";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { api } from "../../basics/client";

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

/** Between two pages the list may move on, so some come again. */
function withPage({ results }: Found, page: Found): Found {
  const known = new Set(results.map(({ id }) => id));
  const added = page.results.filter(({ id }) => !known.has(id));
  return { results: [...results, ...added], hasMore: page.hasMore && added.length > 0 };
}

const ask = ({ words, type, tag }: Search, offset?: number) =>
  api.directory(words, type, tag, offset);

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
      if (answer && answerTo) await addPage(ask(answerTo, answer.results.length), withPage);
    },
  };
}
