// What a campaign keeps between its evenings, and how its people hear of it.
import type {
  CampaignHub,
  GameSession,
  JournalEntry,
  PartyLoot,
  Quest,
} from "../../../../../bridge/records/tabletop/Hub";
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Campaign, findOwn, perCampaign, tellAll } from "../campaign";

/**
 * Holds the hub's lasting state for each campaign and the common ways to find, change and remove
 * entries in its lists. The party is not among it, since that follows from the characters.
 * Whatever keptOf returns is changed in place, and tellOfHub has to follow each change for the
 * table to hear of it.
 */
interface Kept extends Pick<CampaignHub, "pitch" | "bannerFileId" | "progress"> {
  sessions: GameSession[];
  quests: Quest[];
  loot: PartyLoot;
  journal: JournalEntry[];
}

/**
 * Built by a function, so no two campaigns share the same lists or coins.
 */
export const keptOf = perCampaign(
  (): Kept => ({
    pitch: "",
    bannerFileId: null,
    progress: { level: 1, sessionsBefore: 0 },
    sessions: [],
    quests: [],
    loot: { coins: { cp: 0, sp: 0, ep: 0, gp: 0, pp: 0 }, items: [] },
    journal: [],
  }),
);

/** Whoever has the hub open loads it anew. */
export const tellOfHub = (world: World, campaign: Campaign): void =>
  tellAll(world, campaign, "campfire:hub");

/** For its game masters: one of a list, by its id alone. */
export const findKept = <Name extends "sessions" | "quests" | "journal">(
  world: World,
  me: Person,
  name: Name,
  id: string,
): [Campaign, Kept[Name][number]] =>
  findOwn(world, me, "That isn't there anymore.", (campaign) =>
    keptOf(campaign)[name].find((each) => each.id === id.toLowerCase()),
  );

export function changeKept(
  world: World,
  me: Person,
  name: "quests" | "journal",
  id: string,
  changes: object,
): void {
  // Finding comes first: it refuses whoever may not change the entry, and gives the campaign that
  // has to be told.
  const [campaign, found] = findKept(world, me, name, id);
  Object.assign(found, changes);
  tellOfHub(world, campaign);
}

export function removeKept(
  world: World,
  me: Person,
  name: "sessions" | "quests" | "journal",
  id: string,
): void {
  const [campaign, found] = findKept(world, me, name, id);
  const list: object[] = keptOf(campaign)[name];
  // Goes by identity, so findKept must hand out the listed object itself and not a copy.
  list.splice(list.indexOf(found), 1);
  tellOfHub(world, campaign);
}
