// The music of a table.
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import type { World } from "../world";
import type { Campaign } from "./campaign";

export const musicOf = (_: World, _campaign: Campaign): Pick<TableState, "music" | "tracks"> => ({
  music: null,
  tracks: [],
});
