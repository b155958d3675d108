// What the night watch has of the server.
import type { RaidJoiner } from "../../../../../bridge/records/constellations/NightWatch";
import { showToast } from "../../../../foundation/toast";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { pageCopy } from "../../basics/pageCopy";

/** The server takes no more at once. */
const KICK_MAX = 500;

export const watch = pageCopy(
  "night watch",
  nightWatchApi.dashboard,
  "nightwatch:changed",
  "constellation:raid",
);

/** Those who have joined in a raid and wait for a look. */
export const raiders = pageCopy(
  "raid joiners",
  nightWatchApi.raidJoiners,
  "nightwatch:changed",
  "constellation:raid",
);

/** Tells whether all have gone. Once some are refused, those after them stay too. */
export async function kickAll(
  constellationId: string,
  joiners: readonly RaidJoiner[],
): Promise<boolean> {
  const ids = joiners.map(({ user }) => user.id);
  do {
    const gone = new Set(ids.splice(0, KICK_MAX));
    const call = nightWatchApi.raidKick(constellationId, [...gone]);
    const answer = await watch.of(constellationId).write(call, showToast);
    if (!answer?.ok) return false;
    raiders
      .of(constellationId)
      .hear((old) => old && { joiners: old.joiners.filter(({ user }) => !gone.has(user.id)) });
  } while (ids.length > 0);
  return true;
}
