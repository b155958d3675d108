/*
 * Holds the filters of the moderation log, loads the matching entries and offers older pages, undo
 * and a CSV export. The filters and a count of undos together make the question given to
 * useAnswerTo, so a change in either asks anew. Undo and export share one busy flag, while paging
 * has its own.
 */
import { useState } from "react";
import type { ModLogEntry } from "../../../../../bridge/records/constellations/NightWatch";
import { answerOf } from "../../../../foundation/answers/session";
import { useAnswerTo, withPage } from "../../../../foundation/answers/useAnswerTo";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { saveTextFile } from "../../../../foundation/saveTextFile";
import { showToast } from "../../../../foundation/toast";
import { useAfterChange } from "../../../../foundation/useAfterChange";
import { useConstellation, useHere } from "../../../basics/here";
import { type LogQuery, nightWatchApi } from "../../basics/nightWatch/nightWatchApi";

interface Page {
  entries: ModLogEntry[];
  hasMore: boolean;
}

/**
 * The older page's hasMore replaces the old one, because that page now ends the list.
 */
const joined = (old: Page, { entries, hasMore }: Page): Page => ({
  entries: withPage(old.entries, entries, ({ id }) => id),
  hasMore,
});

/**
 * Copies the page and the entry it changes rather than altering them. An id that isn't loaded
 * leaves the entries as they were.
 */
const withoutUndo =
  (id: string) =>
  (page: Page): Page => ({
    ...page,
    entries: page.entries.map((entry) => (entry.id === id ? { ...entry, canUndo: false } : entry)),
  });

/**
 * Keeps ASCII letters, digits, underscores, spaces and hyphens, so "Frogs!" gives "Frogs mod
 * log.csv". A name with nothing left, such as "!!!", gives "constellation mod log.csv".
 */
const fileNameFor = (constellation: string) =>
  `${constellation.replace(/[^\w -]/g, "").trim() || "constellation"} mod log.csv`;

/** Nothing moves under who reads it: it is loaded again only after a lost line. */
const noNews = () => false;

/** The log as it is asked for, page by page, and what can be done with it: one thing at a time. */
export function useModLog() {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const [query, setQuery] = useState<LogQuery>({ filter: "all", days: 30, actor: null, q: "" });
  /** With each it is asked for anew. */
  const [undone, setUndone] = useState(0);
  const [busy, run] = useBusy();
  const [isLoading, runLoad] = useBusy();
  const { answer, answerTo, problem, change, addPage } = useAnswerTo(
    { ...query, undone },
    (asked) => nightWatchApi.log(constellationId, asked),
    0,
    noNews,
  );
  useAfterChange(problem, () => {
    if (problem) showToast(problem);
  });

  return {
    query,
    ask: (changes: Partial<LogQuery>) => setQuery((old) => ({ ...old, ...changes })),
    /** Null until there is an answer. */
    entries: answer?.entries ?? null,
    hasMore: answer?.hasMore === true,
    busy,
    isLoading,

    showOlder: () =>
      runLoad(async () => {
        // The createdAt of the last entry marks where the older page begins, which relies on the
        // newest coming first. With no entries there is nothing to start from, so nothing is
        // asked.
        const last = answer?.entries.at(-1);
        if (!answerTo || !last) return;
        const older = { ...answerTo, before: last.createdAt };
        await addPage(nightWatchApi.log(constellationId, older), joined);
      }),

    undo: (id: string) =>
      run(async () => {
        const undoing = await answerOf(nightWatchApi.undo(constellationId, id), showToast);
        if (!undoing?.ok) return;
        change(withoutUndo(id));
        // The query is the same after an undo, so the count is what makes the question a new one.
        setUndone((count) => count + 1);
      }),

    exportCsv: () =>
      run(async (isWanted) => {
        // Exports by the current query, not by the pages loaded so far. Whether the file is still
        // wanted is asked after the wait, just before saving.
        const saving = await answerOf(nightWatchApi.exportLog(constellationId, query), showToast);
        if (saving?.ok && isWanted()) saveTextFile(fileNameFor(name), saving.data.csv, "text/csv");
      }),
  };
}
