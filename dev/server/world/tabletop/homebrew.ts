// What game masters have made up for their campaigns.
import { randomUUID } from "node:crypto";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import type { Person } from "../people";
import { invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Campaign, campaignsOf, checkRuns, perCampaign, runs } from "./campaign";

const entriesOf = perCampaign((): HomebrewEntry[] => []);

type NewEntry = Omit<HomebrewEntry, "id" | "shared"> & { shared?: boolean };

export function addHomebrew(
  campaign: Campaign,
  { kind, name, data, shared = true }: NewEntry,
): HomebrewEntry {
  const entry = { id: randomUUID(), kind, name, data, shared };
  entriesOf(campaign).push(entry);
  return entry;
}

/** Players know what is shared with them. */
export const homebrewFor = (
  campaign: Campaign,
  member: Person,
  kind: string | null,
): HomebrewEntry[] =>
  entriesOf(campaign).filter(
    (entry) => (entry.shared || runs(campaign, member)) && (!kind || entry.kind === kind),
  );

/** It may have been deleted since somebody took its id down. */
export const homebrewIn = (campaign: Campaign, id: string | undefined): HomebrewEntry | undefined =>
  entriesOf(campaign).find((entry) => entry.id === id);

function checkName(name: string): void {
  if (!name.trim()) throw invalid("Give it a name.");
}

export function makeHomebrew(me: Person, campaign: Campaign, given: NewEntry): HomebrewEntry {
  checkRuns(campaign, me);
  checkName(given.name);
  return addHomebrew(campaign, given);
}

function findEntry(world: World, me: Person, id: string): [Campaign, HomebrewEntry] {
  for (const campaign of campaignsOf(world, me)) {
    const entry = homebrewIn(campaign, id.toLowerCase());
    if (!entry) continue;
    checkRuns(campaign, me);
    return [campaign, entry];
  }
  throw notFound("That isn't there anymore.");
}

export function changeHomebrew(
  world: World,
  me: Person,
  id: string,
  changes: Partial<Pick<HomebrewEntry, "name" | "shared" | "data">>,
): HomebrewEntry {
  const [, entry] = findEntry(world, me, id);
  checkName(changes.name ?? entry.name);
  return Object.assign(entry, changes);
}

export function deleteHomebrew(world: World, me: Person, id: string): void {
  const [campaign, entry] = findEntry(world, me, id);
  const entries = entriesOf(campaign);
  entries.splice(entries.indexOf(entry), 1);
}
