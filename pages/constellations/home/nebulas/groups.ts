import type { Category } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../../basics/details";

interface Group {
  /** Null for the nebulas that lie in none. */
  category: Category | null;
  inside: Nebula[];
}

const byPosition = (one: { position: number }, other: { position: number }) =>
  one.position - other.position;

/** Each category with what lies in it, then the loose nebulas. An empty one has no heading. */
export function groupsOf({ categories, nebulas }: Pick<Detail, "categories" | "nebulas">): Group[] {
  const homes = new Map(categories.map((category) => [category.id, category]));
  const homeOf = ({ categoryId }: Nebula) => homes.get(categoryId ?? "") ?? null;
  const sorted = nebulas.toSorted(byPosition);
  return [...categories.toSorted(byPosition), null]
    .map((category) => ({
      category,
      inside: sorted.filter((nebula) => homeOf(nebula) === category),
    }))
    .filter(({ inside }) => inside.length > 0);
}
