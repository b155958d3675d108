// Which nebulas only some roles may see, and how that is told.
import type { Category, Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../details";
import { isGiven } from "../rights";

/** Those that something can be limited to. */
export const gateRoles = ({ roles }: Pick<Detail, "roles">): Role[] => roles.filter(isGiven);

/** Who may see what only some roles may: "Gardener", or "Gardener +2". */
export function gateLabel(
  { roles }: { roles: readonly Role[] },
  roleIds: readonly string[],
): string {
  const [first, ...others] = roleIds.flatMap((id) => roles.find((role) => role.id === id) ?? []);
  if (!first) return "Owner and admins";
  return others.length > 0 ? `${first.name} +${others.length}` : first.name;
}

/** A plain name for a room to talk in, "#name" for any other. */
export const nebulaLabel = ({ name, kind }: Pick<Nebula, "name" | "kind">): string =>
  kind === "voice" ? name : `#${name}`;

type Gated = Pick<Nebula, "visibility" | "categoryId">;

/** Those that no gate keeps from anybody, neither their own nor that of their category. */
export function forEveryone<Room extends Gated>(
  nebulas: readonly Room[],
  categories: readonly Category[],
): Room[] {
  const gated = new Set(
    categories.filter(({ visibility }) => visibility === "roles").map(({ id }) => id),
  );
  return nebulas.filter(
    ({ visibility, categoryId }) => visibility !== "roles" && !gated.has(categoryId ?? ""),
  );
}

/** Those whose own gate opens to one of these roles. */
export const opensFor = <Room extends Pick<Nebula, "visibility" | "roleIds">>(
  nebulas: readonly Room[],
  roleIds: readonly string[],
): Room[] =>
  nebulas.filter(
    (nebula) => nebula.visibility === "roles" && nebula.roleIds.some((id) => roleIds.includes(id)),
  );
