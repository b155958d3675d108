// What game masters have made up for their campaigns.
import { randomUUID } from "node:crypto";
import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import type { Person } from "../people";
import { invalid } from "../refusal";
import type { World } from "../world";
import { type Campaign, checkRuns, findOwn, perCampaign, runs } from "./campaign";

/**
 * Holds a list of made-up entries for each campaign, which players see as far as they are shared.
 * Making one goes through checks and then addHomebrew, while changing and deleting start from an
 * id alone and find the campaign with it. Entries are changed in place, so whoever holds one sees
 * the change.
 */
const entriesOf = perCampaign((): HomebrewEntry[] => []);

type NewEntry = Omit<HomebrewEntry, "id" | "shared"> & { shared?: boolean };

/**
 * Checks neither rights nor name; makeHomebrew does both before it calls this. An entry is shared
 * unless told otherwise.
 */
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

const findEntry = (world: World, me: Person, id: string) =>
  findOwn(world, me, "That isn't there anymore.", (each) => homebrewIn(each, id.toLowerCase()));

export function changeHomebrew(
  world: World,
  me: Person,
  id: string,
  changes: Partial<Pick<HomebrewEntry, "name" | "shared" | "data">>,
): HomebrewEntry {
  const [, entry] = findEntry(world, me, id);
  // Without a new name the old one is checked again and passes. A new name of nothing but spaces
  // is refused before anything changes.
  checkName(changes.name ?? entry.name);
  return Object.assign(entry, changes);
}

export function deleteHomebrew(world: World, me: Person, id: string): void {
  const [campaign, entry] = findEntry(world, me, id);
  const entries = entriesOf(campaign);
  // This needs the very object from the list: for a copy, indexOf would give -1 and splice would
  // remove the last entry instead.
  entries.splice(entries.indexOf(entry), 1);
}
