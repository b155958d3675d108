// What a form of the integrations can choose from.
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { useConstellation } from "../../basics/here";
import { rolesBelowMe } from "../../basics/rights";

export function useNebulasOf(kind: "text" | "voice"): Nebula[] {
  const nebulas = useConstellation((detail) => detail.nebulas);
  return nebulas.filter((nebula) => nebula.kind === kind);
}

/** Those that a key or an incoming webhook may have. The highest first. */
export function useGivableRoles(): Role[] {
  const detail = useConstellation((each) => each);
  return rolesBelowMe(detail)
    .filter(({ selfAssign }) => !selfAssign)
    .toSorted((one, other) => other.position - one.position);
}
