// What narrows a search down, beside its words.

import type { User } from "../../../../bridge/records/User";
import { firstName } from "../../../people/basics/names";
import type { MessageFilters, SearchHit } from "../../basics/client";
import type { Before } from "./when";

/** In the order in which they stand. */
export const FILTERS = ["from", "in", "has", "before"] as const;
export type Filter = (typeof FILTERS)[number];

export interface Chosen {
  from: User;
  in: SearchHit["nebula"];
  has: NonNullable<MessageFilters["has"]>;
  before: Before;
}

export type Filters = Partial<Chosen>;

const VALUES: { [Name in Filter]: (chosen: Chosen[Name]) => string } = {
  from: firstName,
  in: ({ name }) => `#${name}`,
  has: (has) => has,
  before: ({ label }) => label,
};

/** "in: #general". Null for one that is not set. */
export function tokenOf<Name extends Filter>(filters: Filters, name: Name): string | null {
  const chosen = filters[name];
  return chosen === undefined ? null : `${name}: ${VALUES[name](chosen as Chosen[Name])}`;
}

/** Null while there is too little to go by. */
export function questionOf(typed: string, filters: Filters): MessageFilters | null {
  const q = typed.trim();
  if (q.length < 2 && !filters.from && !filters.in && !filters.has) return null;
  return {
    q,
    from: filters.from?.id ?? null,
    in: filters.in?.id ?? null,
    has: filters.has ?? null,
    before: filters.before?.at ?? null,
  };
}
