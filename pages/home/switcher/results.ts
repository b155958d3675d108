// What the quick switcher shows for a query.
import type { ReactNode } from "react";
import type { User } from "../../../bridge/records/User";
import { matchScore } from "../../chat/basics/search";
import { RECENT_MAX, type RecentPlace } from "../state/recent";

export interface SwitcherItem {
  key: string;
  /** What the query is held against; a match of the keywords counts less. */
  name: string;
  keywords?: string;
  /** Whatever has a smaller one comes first, however well they match. */
  rank?: number;
  /** The key of an item in a later source that leads to the same place. */
  standsFor?: string;
  row: ReactNode;
  open: () => void;
  /** For what a small chat can show as well. */
  openMini?: () => void;
}

/** Held while an item is opened. */
export interface Modifiers {
  ctrlKey: boolean;
  metaKey: boolean;
}

export interface SwitcherGroup {
  title: string;
  items: SwitcherItem[];
}

interface Kind {
  title: string;
  /** The most that a query shows of them. */
  limit: number;
  /** They fill up "Recent" while too few places are remembered. */
  fillsRecent?: boolean;
}

/** The places of one kind, for as long as the switcher is open. */
export interface Places extends Kind {
  list: (me: User) => SwitcherItem[];
  /** Calls back when the list has changed. Gives back its end. */
  follow: (onChange: () => void) => () => void;
}

/** The same, by now. */
export interface Source extends Kind, SwitcherGroup {}

export const keyOf = ({ kind, id }: RecentPlace) => `${kind === "chat" ? "chat" : "cx"}:${id}`;

function recentGroup(sources: Source[], recent: RecentPlace[]): SwitcherGroup {
  const all = sources.flatMap(({ items }) => items);
  const remembered = recent.flatMap((place) => all.find(({ key }) => key === keyOf(place)) ?? []);
  const others = sources.flatMap(({ items, fillsRecent }) => (fillsRecent ? items : []));
  return { title: "Recent", items: [...new Set([...remembered, ...others])].slice(0, RECENT_MAX) };
}

function matchingGroups(sources: Source[], query: string): SwitcherGroup[] {
  const listed = new Set<string | undefined>();
  return sources.map(({ title, limit, items }) => {
    const best = items
      .map((item) => ({ item, score: matchScore(query, item.name, item.keywords) }))
      .filter(({ item, score }) => score > 0 && !listed.has(item.key))
      .sort(
        (one, other) => (one.item.rank ?? 0) - (other.item.rank ?? 0) || other.score - one.score,
      )
      .slice(0, limit)
      .map(({ item }) => item);
    for (const { standsFor } of best) listed.add(standsFor);
    return { title, items: best };
  });
}

/** `query` comes trimmed. */
export function groupsFor(
  query: string,
  sources: Source[],
  recent: RecentPlace[],
): SwitcherGroup[] {
  const groups = query ? matchingGroups(sources, query) : [recentGroup(sources, recent)];
  return groups.filter(({ items }) => items.length > 0);
}
