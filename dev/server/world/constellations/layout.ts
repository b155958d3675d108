// The order in which a constellation shows its categories and nebulas. It is the same for everybody.
import type { SidebarLayout } from "../../../../pages/constellations/basics/client";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import { type Constellation, tellChanged } from "./constellation";
import { reseat } from "./members";
import { checkCan } from "./rights";

const hasAll = (kept: { id: string }[], named: string[]) =>
  kept.length === named.length && kept.every(({ id }) => named.includes(id));

/** Takes every category and every nebula, each once. */
export function arrange(
  world: World,
  me: Person,
  constellation: Constellation,
  layout: SidebarLayout,
) {
  checkCan(constellation, me, "manageNebulas");
  const { categories, nebulas } = constellation;
  const nebulaIds = layout.nebulas.map(({ id }) => id);
  const isPlaced = ({ categoryId }: SidebarLayout["nebulas"][number]) =>
    categoryId === null || layout.categories.includes(categoryId);
  if (
    !hasAll(categories, layout.categories) ||
    !hasAll(nebulas, nebulaIds) ||
    !layout.nebulas.every(isPlaced)
  ) {
    throw invalid("Something has changed meanwhile. Try again.");
  }
  for (const category of categories) category.position = layout.categories.indexOf(category.id);
  for (const nebula of nebulas) {
    nebula.position = nebulaIds.indexOf(nebula.id);
    nebula.categoryId = layout.nebulas[nebula.position]?.categoryId ?? null;
  }
  reseat(world, constellation);
  tellChanged(world, constellation);
}
