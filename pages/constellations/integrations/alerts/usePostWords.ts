import type { AlertPost } from "../../../../bridge/records/constellations/LiveAlerts";
import { useConstellation, useNebula } from "../../basics/here";
import { nebulaLabel } from "../../basics/nebulas/gates";
import { pingText } from "./words";

/** Where an alert goes, and whom it calls there. */
export function usePostWords(post: AlertPost | null) {
  const roles = useConstellation((detail) => detail.roles);
  const nebula = useNebula(post?.nebulaId ?? undefined);
  return {
    // I may not see it.
    where: nebula ? nebulaLabel(nebula) : "a nebula",
    pings: pingText(roles, post?.ping ?? null),
  };
}
