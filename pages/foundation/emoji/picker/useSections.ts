/*
 * Loads the emoji data, joins it with recent and custom emoji, and derives from the query the
 * sections, their layout, the tabs and a notice. The memos form a chain, so a new query rebuilds
 * sections and layout but not the custom sections. Until data arrives the sections are empty, and
 * `awaited` tells that state from a failed load or a search without matches.
 */
import { useEffect, useMemo, useState } from "react";
import { whileWanted } from "../../answers/lateAnswers";
import { useEmojiPlace } from "../custom/place";
import { usableSets, useEmojiSets } from "../custom/sets";
import { loadEmoji, loadedEmoji } from "../load";
import { getRecent } from "../preferences";
import { customSections, RECENT, shownSections } from "./sections";
import { buildSpots } from "./spots";

/** What the picker offers: its sections and their tabs. Without sections, it waits or has a notice. */
export function useSections(userId: string, query: string) {
  // Read once, so that nothing moves under the pointer between two picks.
  const [recent] = useState(() => getRecent(userId));
  const [data, setData] = useState(loadedEmoji);
  const [failed, setFailed] = useState(false);
  // A rejected load becomes undefined, so one callback settles both outcomes.
  useEffect(
    () =>
      whileWanted(
        loadEmoji().catch(() => undefined),
        (loaded) => (loaded ? setData(loaded) : setFailed(true)),
      ),
    [],
  );

  const sets = useEmojiSets();
  const place = useEmojiPlace();
  const custom = useMemo(() => customSections(usableSets(sets, place)), [sets, place]);
  const sections = useMemo(
    () => (data ? shownSections(data, custom, recent, query) : []),
    [data, custom, recent, query],
  );
  const layout = useMemo(() => buildSpots(sections), [sections]);

  function noticeOf(): string | undefined {
    if (failed) return "Emoji couldn't load. Close this and try again.";
    if (data && sections.length === 0) return `No emoji match “${query.trim()}”.`;
  }

  // Built without the query, so the tabs stay while a search narrows the sections.
  const tabs = [...(recent.length > 0 ? [RECENT] : []), ...custom, ...(data?.categories ?? [])];
  return { sections, layout, tabs, notice: noticeOf(), awaited: !data && !failed };
}
