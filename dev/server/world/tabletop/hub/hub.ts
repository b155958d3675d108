/*
 * Puts together the hub as one member may see it, and takes changes to its general part from
 * whoever runs the campaign. Both work on what keptOf holds, and a change is followed by word to
 * the table.
 */
import type { CampaignHub } from "../../../../../bridge/records/tabletop/Hub";
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Campaign, checkRuns, runs } from "../campaign";
import { checkFile } from "../files";
import { keptOf, tellOfHub } from "./kept";
import { partyOf } from "./party";

/** Players get no word of what is hidden, nor of a recap before it is posted. */
export function hubFor(campaign: Campaign, me: Person): CampaignHub {
  // The party is worked out anew each time from the characters. The copy is shallow, so what is
  // held back from players below goes into new objects, never into the kept ones.
  const kept = { ...keptOf(campaign), party: partyOf(campaign) };
  if (runs(campaign, me)) return kept;
  const isShown = ({ hidden }: { hidden: boolean }) => !hidden;
  return {
    ...kept,
    sessions: kept.sessions.map((session) =>
      session.recapPostedAt ? session : { ...session, recap: "" },
    ),
    quests: kept.quests.filter(isShown),
    journal: kept.journal.filter(isShown).map((entry) => ({ ...entry, gmNotes: "" })),
  };
}

export function changeHub(
  world: World,
  me: Person,
  campaign: Campaign,
  changes: Partial<Pick<CampaignHub, "pitch" | "bannerFileId" | "progress">>,
): void {
  checkRuns(campaign, me);
  checkFile(world, me, changes.bannerFileId);
  Object.assign(keptOf(campaign), changes);
  tellOfHub(world, campaign);
}
