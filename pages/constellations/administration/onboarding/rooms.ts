import type { HiddenNebula } from "../../../../bridge/records/constellations/Nebula";
import type { Detail } from "../../basics/details";

export type Room = HiddenNebula & {
  /** Members see it once they pick it. */
  optional: boolean;
};

/** Every nebula, also those that I have put out of sight. */
export const roomsOf = ({ nebulas, browse }: Pick<Detail, "nebulas" | "browse">): Room[] => [
  ...nebulas,
  ...browse.map((nebula) => ({ ...nebula, optional: true })),
];
