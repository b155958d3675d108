import type { CampaignHub } from "../../../../../bridge/records/tabletop/Hub";
import type { Person } from "../../people";
import { type Campaign, runs } from "../campaign";
import { keptOf } from "./kept";
import { partyOf } from "./party";

/** Players get no word of what is hidden, nor of a recap before it is posted. */
export function hubFor(campaign: Campaign, me: Person): CampaignHub {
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
