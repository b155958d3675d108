import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { OpenThread } from "../beside";

interface Props {
  nebula: Nebula;
  opened: OpenThread;
}

/** A trail, beside the nebula that it grew in. Made anew for each. */
export function ThreadPanel(_: Props) {
  return null;
}
