import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** A nebula of signals: their list, or the one that is open. Made anew for each. */
export function Forum(_: { nebula: Nebula }) {
  return null;
}
