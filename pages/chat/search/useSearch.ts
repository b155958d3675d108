import type { FoundMessage, MessageSearchPage } from "../../../bridge/records/Message";
import { useAnswerTo, withPage } from "../../foundation/answers/useAnswerTo";
import { nimbro } from "../../foundation/bridge";

const QUERY_MIN = 2;
const PAUSE_MS = 300;

interface Question {
  query: string;
  /** Null for all chats. */
  chatId: string | null;
}

const ask = ({ query, chatId }: Question, before?: FoundMessage) =>
  nimbro.conversations.search(query, chatId ?? undefined, before?.id);

const joined = (old: MessageSearchPage, page: MessageSearchPage): MessageSearchPage => ({
  results: withPage(old.results, page.results, ({ id }) => id),
  hasMore: page.hasMore,
  people: [...old.people, ...page.people],
});

/** Searches as its person types. Old results stay until new ones are there. */
export function useSearch(typed: string, chatId: string | null) {
  const query = typed.trim();
  const question = query.length < QUERY_MIN ? null : { query, chatId };
  const { addPage, ...search } = useAnswerTo(question, (asked) => ask(asked), PAUSE_MS);

  function showMore(): void {
    const { answer, answerTo } = search;
    const last = answer?.results.at(-1);
    if (answerTo && last) void addPage(ask(answerTo, last), joined);
  }

  return { ...search, showMore };
}
