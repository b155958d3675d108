import type { SessionStats } from "../../../../../bridge/records/tabletop/Hub";
import { counted } from "../../../../foundation/text/counted";

/** What happened in one session, in few words each. */
export function statChips({ fights, defeated, crits, biggest }: SessionStats): string[] {
  const fallen = Object.values(defeated).reduce((sum, count) => sum + count, 0);
  return [
    fights > 0 && counted(fights, "fight"),
    fallen > 0 && `${fallen} defeated`,
    crits > 0 && counted(crits, "natural 20"),
    biggest && `Biggest hit: ${biggest.name}, ${biggest.amount}`,
  ].filter((chip) => chip !== false && chip !== null);
}
