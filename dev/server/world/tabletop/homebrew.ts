// What a game master has made up for a campaign, and how far its party has come.
import { randomUUID } from "node:crypto";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import type { CampaignHub } from "../../../../bridge/records/tabletop/Hub";
import type { Person } from "../people";
import { type Campaign, perCampaign } from "./campaign";

interface Made {
  homebrew: HomebrewEntry[];
  progress: CampaignHub["progress"];
}

const made = perCampaign((): Made => ({ homebrew: [], progress: { level: 1, sessionsBefore: 0 } }));

export function addHomebrew(
  campaign: Campaign,
  { kind, name, data, shared = true }: Omit<HomebrewEntry, "id" | "shared"> & { shared?: boolean },
): HomebrewEntry {
  const entry = { id: randomUUID(), kind, name, data, shared };
  made(campaign).homebrew.push(entry);
  return entry;
}

/** Players know what is shared with them. */
export const homebrewFor = (
  campaign: Campaign,
  member: Person,
  kind: string | null,
): HomebrewEntry[] =>
  made(campaign).homebrew.filter(
    (entry) => (entry.shared || member === campaign.gm) && (!kind || entry.kind === kind),
  );

export function setPartyLevel(campaign: Campaign, level: number): void {
  made(campaign).progress.level = level;
}

export const hubOf = (campaign: Campaign): CampaignHub => ({ progress: made(campaign).progress });
