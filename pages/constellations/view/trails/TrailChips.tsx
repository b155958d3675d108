import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** The trails of a nebula, under its row. */
export function TrailChips(_: { nebula: Nebula }) {
  return null;
}
