import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** Why a nebula is quiet. */
export const muteTitle = ({ mutedUntil }: Pick<Nebula, "mutedUntil">): string =>
  mutedUntil ? "Muted (@mentions still come through)" : "Notifications off for this nebula";
