import type { Nebula } from "../../../../bridge/records/constellations/Nebula";

/** A stage nebula: a few speak, and everybody else listens. Made anew for each. */
export function StageView(_: { nebula: Nebula }) {
  return null;
}
