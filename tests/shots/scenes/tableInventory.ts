/*
 * Puts a character of mine on the demo table with a prepared sheet, then opens the inventory or
 * the level-up dialog on it. Each scene goes through openSheet, which writes the sheet on the
 * server and clicks through to the Inventory tab; openLevelUp builds on that and goes on from
 * there. The last click or wait of a scene leaves the page in the state that it is there to show.
 */
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const WORN = { kind: "armor", equipped: true, weight: 13 };

/**
 * The rapier in the inventory finds its attack by the id "a1", so both have to change together.
 * The rows differ on purpose in what they leave out: the cloak has no weight, and the shield is
 * attunable but neither attuned nor equipped.
 */
const FULL = {
  abilities: { str: 12, dex: 16 },
  ac: 15,
  attacks: [
    {
      id: "a1",
      name: "Rapier",
      ability: "dex",
      proficient: true,
      damage: "1d8",
      damageType: "piercing",
      damageAbility: true,
    },
  ],
  inventory: [
    { name: "Studded leather armor", ...WORN, armor: { base: 12, dex: true, maxDex: null } },
    { name: "Chain mail", kind: "armor", weight: 55, armor: { base: 16, dex: false } },
    { name: "Rapier", kind: "weapon", equipped: true, weight: 2, attackId: "a1" },
    {
      name: "Cloak of the Last Bench",
      kind: "magic",
      rarity: "Uncommon",
      attunement: true,
      attuned: true,
      equipped: true,
      acBonus: 1,
      notes: "Nobody asks you anything while you wear it and look down.",
    },
    {
      name: "A portrait of somebody’s great-aunt, in oil, in a frame, under a blanket",
      qty: 1,
      weight: 30,
      notes: "She follows you with her eyes. Later also on foot, in the evenings, when it rains.",
    },
    { name: "Arrows", kind: "ammo", qty: 17, weight: 0.05 },
    {
      name: "Gertrude's Crust",
      kind: "shield",
      homebrewId: "h1",
      rarity: "Uncommon",
      attunement: true,
      acBonus: 1,
      weight: 4,
    },
    ...["Rope, 50 ft", "Crowbar", "Lantern, hooded", "Candle"].map((name) => ({ name, weight: 5 })),
  ],
  coins: { cp: 9_999_999, sp: 2, gp: 48 },
};

/** Of my own character. */
async function openSheet(props: Props, sheet: object): Promise<void> {
  const { server, me, page } = props;
  await openTable(props, "player", ({ characters }) => {
    for (const each of characters.values())
      if (each.ownerId === me.id) server.changeSheet(me, each.id, sheet);
  });
  await button(page, "Open the full sheet").click();
  await page.getByRole("tab", { name: "Inventory" }).click();
}

async function openLevelUp(props: Props, level: number, subclass?: string): Promise<void> {
  await openSheet(props, {
    build: undefined, // Of another class.
    classes: [{ name: "Wizard", level, hitDie: 6, caster: "full", subclass }],
    abilities: { str: 8, dex: 14, con: 13, int: 17, wis: 12, cha: 10 },
    spellcasting: { ability: "int", spells: [{ slug: "fire-bolt", name: "Fire Bolt", level: 0 }] },
  });
  await button(props.page, "Level up").click();
  await button(props.page, "Pick").first().waitFor();
}

export const scenes: Scenes = {
  async "inventory-full"(props) {
    await openSheet(props, FULL);
    // FULL already has the studded leather equipped, so this puts on a second suit of armor.
    await props.page.getByRole("switch", { name: "Chain mail equipped" }).click();
  },
  async "inventory-empty"(props) {
    await openSheet(props, { inventory: [], coins: undefined });
    await button(props.page, "+ Your own item").click();
  },
  async "inventory-search"(props) {
    await openSheet(props, FULL);
    await button(props.page, "+ Add from the rules").click();
    // The rules list is there once one known entry of it shows.
    await props.page.getByText("Battleaxe").waitFor();
  },
  /** With scores to raise. */
  async "level-up-scores"(props) {
    // Going from 3 to 4 gives a wizard scores to raise. The subclass is passed so that it is
    // already settled.
    await openLevelUp(props, 3, "Evoker");
    await button(props.page, "More Intelligence").click();
  },
  /** With a subclass to choose. */
  async "level-up-subclass"(props) {
    // Without a subclass, going from 1 to 2 leaves one to pick.
    await openLevelUp(props, 1);
    await button(props.page, "Pick").first().click();
  },
};
