import { useState } from "react";
import type { ForumSort } from "../../../../bridge/records/constellations/Forum";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { useAnswerTo, withPage } from "../../../foundation/answers/useAnswerTo";
import { threadNewsIn, threads } from "../../basics/nebulas/threads";

const PAUSE_MS = 250;

export interface Filter {
  words: string;
  /** The id of a tag. */
  tag: string | null;
  sort: ForumSort;
}

interface Page {
  threads: Thread[];
  hasMore: boolean;
}

const withSignal = (list: Page, signal: Thread): Page => ({
  ...list,
  threads: list.threads.map((each) => (each.id === signal.id ? signal : each)),
});

function joined(list: Page, page: Page): Page {
  const threads = withPage(list.threads, page.threads, ({ id }) => id);
  return { threads, hasMore: page.hasMore && threads.length > list.threads.length };
}

/** The signals of a forum that fit. The last ones stay until the next have come. */
export function useSignals(
  constellationId: string,
  nebulaId: string,
  filter: Filter,
  opened: Thread | undefined,
) {
  const q = filter.words.trim();
  const { answer, answerTo, problem, change, addPage } = useAnswerTo(
    { q, tag: filter.tag, sort: filter.sort },
    (asked) => threads.list(constellationId, nebulaId, asked),
    filter.words ? PAUSE_MS : 0,
    threadNewsIn(nebulaId),
  );

  const [last, setLast] = useState(opened);
  if (last !== opened) {
    setLast(opened);
    // No event tells what I have read in it.
    if (last?.createdAt && last.id !== opened?.id) change((list) => withSignal(list, last));
  }

  return {
    signals: answer?.threads,
    hasMore: answer?.hasMore ?? false,
    problem,
    async showMore(): Promise<void> {
      if (!answer || !answerTo) return;
      const offset = answer.threads.length;
      await addPage(threads.list(constellationId, nebulaId, { ...answerTo, offset }), joined);
    },
  };
}
