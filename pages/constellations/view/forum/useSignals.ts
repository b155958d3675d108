import { useState } from "react";
import type { AppEvent } from "../../../../bridge/records/AppEvent";
import type { ForumSort } from "../../../../bridge/records/constellations/Forum";
import type { Thread } from "../../../../bridge/records/constellations/Thread";
import { useAnswerTo } from "../../../foundation/answers/useAnswerTo";
import { threads } from "../../basics/threads";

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

/** Between two pages the list may move on, so some come again. */
function withPage(list: Page, page: Page): Page {
  const known = new Set(list.threads.map(({ id }) => id));
  const added = page.threads.filter(({ id }) => !known.has(id));
  return { threads: [...list.threads, ...added], hasMore: page.hasMore && added.length > 0 };
}

const withSignal = (list: Page, signal: Thread): Page => ({
  ...list,
  threads: list.threads.map((each) => (each.id === signal.id ? signal : each)),
});

function isAbout(nebulaId: string, event: AppEvent): boolean {
  if (event.type === "thread:deleted") return event.nebulaId === nebulaId;
  const isNews = event.type === "thread:message" || event.type === "thread:updated";
  return isNews && event.thread.nebulaId === nebulaId;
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
    (event) => isAbout(nebulaId, event),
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
      await addPage(threads.list(constellationId, nebulaId, { ...answerTo, offset }), withPage);
    },
  };
}
