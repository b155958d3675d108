// The order in which a constellation shows its categories and nebulas. It is the same for everybody.
import type { SidebarLayout } from "../../../../pages/constellations/basics/client";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import { type Constellation, tellChanged } from "./constellation";
import { reseat } from "./members";
import { checkCan, maySee } from "./rights";

interface Placed {
  id: string;
  position: number;
}

/** After all that are there. */
export const lastPosition = (kept: readonly Placed[]): number =>
  Math.max(-1, ...kept.map(({ position }) => position)) + 1;

/** The whole new order. Those that are not `seen` by who arranges the others stay where they are. */
function orderWith(kept: readonly Placed[], seen: readonly Placed[], listed: readonly string[]) {
  if (seen.length !== listed.length || !seen.every(({ id }) => listed.includes(id)))
    throw invalid("Something has changed meanwhile. Try again.");
  const next = listed.values();
  return kept
    .toSorted((one, other) => one.position - other.position)
    .map((each) => (seen.includes(each) ? next.next().value : each.id));
}

/** Takes every category, and every nebula that this person sees, each once. */
export function arrange(
  world: World,
  me: Person,
  constellation: Constellation,
  layout: SidebarLayout,
) {
  checkCan(constellation, me, "manageNebulas");
  const { categories, nebulas } = constellation;
  const homes = new Map(layout.nebulas.map(({ id, categoryId }) => [id, categoryId]));
  const categoryIds = orderWith(categories, categories, layout.categories);
  const nebulaIds = orderWith(
    nebulas,
    nebulas.filter((nebula) => maySee(constellation, nebula, me)),
    layout.nebulas.map(({ id }) => id),
  );
  if (![...homes.values()].every((id) => id === null || categoryIds.includes(id)))
    throw invalid("Something has changed meanwhile. Try again.");
  for (const category of categories) category.position = categoryIds.indexOf(category.id);
  for (const nebula of nebulas) {
    nebula.position = nebulaIds.indexOf(nebula.id);
    const home = homes.get(nebula.id);
    if (home !== undefined) nebula.categoryId = home;
  }
  reseat(world, constellation);
  tellChanged(world, constellation);
}
