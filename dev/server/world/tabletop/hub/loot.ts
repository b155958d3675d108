// What belongs to the whole party.
import { randomUUID } from "node:crypto";
import type { LootItem, PartyLoot } from "../../../../../bridge/records/tabletop/Hub";
import { NO_COINS } from "../../../../../pages/tabletop/rules/coins";
import { homebrewSheetItem } from "../../../../../pages/tabletop/rules/items";
import type { SheetCoins, SheetItem } from "../../../../../pages/tabletop/rules/sheet";
import type { Person } from "../../people";
import { invalid, notFound } from "../../refusal";
import type { World } from "../../world";
import { type Campaign, checkRuns } from "../campaign";
import { putSheet } from "../characters";
import { homebrewIn } from "../homebrew";
import { keptOf, tellOfHub } from "./kept";
import { heroesOf } from "./party";

/**
 * Manages the coins and items of the whole party and moves them onto the sheets of its heroes.
 * Splitting and giving take from the loot and write new sheets through putSheet, then tell the
 * hub. All but addLoot first check that the person runs the campaign.
 */
export function setLoot(world: World, me: Person, campaign: Campaign, loot: PartyLoot): void {
  checkRuns(campaign, me);
  keptOf(campaign).loot = loot;
  tellOfHub(world, campaign);
}

/** As if it had been found long ago. */
export function addLoot(
  world: World,
  campaign: Campaign,
  { coins, items = [] }: { coins?: Partial<SheetCoins>; items?: Partial<LootItem>[] },
): void {
  const { loot } = keptOf(campaign);
  // Coins are added to what is there, and kinds not mentioned stay as they are.
  for (const [coin, count] of Object.entries(coins ?? {}) as [keyof SheetCoins, number][])
    loot.coins[coin] += count;
  // What is given wins over these defaults, the id included.
  for (const item of items)
    loot.items.push({ id: `l${randomUUID()}`, name: "Rope", qty: 1, notes: "", ...item });
  tellOfHub(world, campaign);
}

/** What does not divide stays with the party. */
export function splitCoins(world: World, me: Person, campaign: Campaign): { each: SheetCoins } {
  checkRuns(campaign, me);
  const { loot } = keptOf(campaign);
  const heroes = heroesOf(campaign);
  // Has to come before the division below, which would otherwise be by zero.
  if (heroes.length === 0) throw invalid("There's nobody to split it with.");
  const each = { ...NO_COINS };
  for (const coin of Object.keys(each) as (keyof SheetCoins)[]) {
    // The share is taken before the remainder overwrites the pile: 10 gp among 3 heroes gives 3
    // each and leaves 1.
    each[coin] = Math.floor(loot.coins[coin] / heroes.length);
    loot.coins[coin] %= heroes.length;
  }
  for (const hero of heroes) {
    // Starts from zeros so that a kind missing on the sheet can still be added to.
    const coins = { ...NO_COINS, ...hero.sheet.coins };
    for (const coin of Object.keys(each) as (keyof SheetCoins)[]) coins[coin] += each[coin];
    putSheet(world, campaign, hero, { ...hero.sheet, coins });
  }
  tellOfHub(world, campaign);
  return { each };
}

function carried(campaign: Campaign, { name, qty, notes, homebrewId }: LootItem): SheetItem {
  const entry = homebrewIn(campaign, homebrewId);
  const item = { id: `i${randomUUID()}`, name, qty, notes };
  // Fields from the homebrew entry win over those of the loot. If the entry has been deleted
  // since, the item still arrives with its name, quantity and notes.
  return entry ? { ...item, ...homebrewSheetItem(entry.data, entry.id) } : item;
}

/** Into the inventory of one of them. */
export function giveLoot(
  world: World,
  me: Person,
  campaign: Campaign,
  { itemId, characterId }: { itemId: string; characterId: string },
): void {
  checkRuns(campaign, me);
  const { loot } = keptOf(campaign);
  const item = loot.items.find(({ id }) => id === itemId);
  const hero = heroesOf(campaign).find(({ id }) => id === characterId.toLowerCase());
  // Both are looked up before anything moves, so an item can't leave the loot without somebody to
  // receive it.
  if (!item || !hero) throw notFound("That isn't there anymore.");
  // The whole entry goes, whatever its quantity.
  loot.items = loot.items.filter((each) => each !== item);
  const inventory = [...hero.sheet.inventory, carried(campaign, item)];
  putSheet(world, campaign, hero, { ...hero.sheet, inventory });
  tellOfHub(world, campaign);
}
