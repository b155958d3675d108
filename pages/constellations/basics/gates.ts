import type { Role } from "../../../bridge/records/constellations/ConstellationDetail";

/** Who may see what only some roles may: "Gardener", or "Gardener +2". */
export function gateLabel(
  { roles }: { roles: readonly Role[] },
  roleIds: readonly string[],
): string {
  const [first, ...others] = roleIds.flatMap((id) => roles.find((role) => role.id === id) ?? []);
  if (!first) return "Owner and admins";
  return others.length > 0 ? `${first.name} +${others.length}` : first.name;
}
