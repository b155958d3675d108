// The character builder, from the scores on.
import type { Page } from "playwright-core";
import { paint } from "../../../dev/server/media/paint";
import type { RulesSet } from "../../../pages/tabletop/rules/rulesSets";
import { button, chooseFile } from "../../app/support/steps";
import { openCampaign } from "../atTable";
import type { Props, Scenes } from "../scene";

/**
 * What begin needs to reach the scores. The class is matched against the start of a card's title
 * with its capital letter, while the helpers further down take it in lower case for the "Suggest
 * for a" button.
 */
interface Hero {
  cls: string;
  level?: number;
  /** From the third level on. */
  subclass?: string;
  rules?: RulesSet;
}

const next = (page: Page, step: string) => button(page, `Next: ${step}`).click();
/**
 * The label must match in full, so "STR" can't also find a longer label that contains it; of
 * several equal ones the first is used.
 */
const choose = (page: Page, label: string, option: string) =>
  page.getByRole("combobox", { name: label, exact: true }).first().selectOption({ label: option });

/** Somebody who is new at the table begins a character, and comes to its scores. */
async function begin(props: Props, { cls, level = 1, subclass, rules = "2014" }: Hero) {
  const { server, page, me } = props;
  const gm = server.addPerson({ username: "juniper", displayName: "Juniper" });
  const chat = server.addChat({ members: [me, gm], name: "Game night" });
  const campaign = server.makeCampaign(gm, chat, { name: "The Last Lamp" });
  // Only the rules are replaced and the other settings are kept. This happens before the campaign
  // is opened, so the builder starts under the right rules.
  campaign.settings = { ...campaign.settings, rules };
  await openCampaign(props, campaign);
  await button(page, "Bring or build your character").click();
  const card = (title: string) =>
    page.getByRole("dialog").getByRole("button", { name: new RegExp(`^${title}`) });

  await card("Build").click();
  await card("Mothfolk").click();
  await next(page, "class");
  await page.getByRole("spinbutton", { name: "Level" }).fill(String(level));
  await card(cls).click();
  // Left out, no subclass is pressed. When given, it is picked after the level is filled in and
  // the class chosen, and before the step is left.
  if (subclass) await page.getByText(subclass, { exact: true }).click();
  await next(page, "background");
  await card("Night Baker").click();
  await next(page, "ability scores");
}

/** The dice fall the same way for each picture. */
const loadDice = (page: Page) =>
  page.evaluate(() => {
    // The count lives in the page and starts again at each call of loadDice, so the draws run
    // 0.37, 0.74, 0.11, 0.48 and so on. A reload would bring back the real Math.random.
    let throws = 0;
    Math.random = () => (++throws * 0.37) % 1;
  });

/**
 * Matches the start of a button's name inside the dialog, with case counting. The label becomes
 * part of a regular expression, so characters such as "+" or "(" would need escaping.
 */
const press = (page: Page, label: string) =>
  page
    .getByRole("dialog")
    .getByRole("button", { name: new RegExp(`^${label}`) })
    .click();

/** From the scores on, with the gear that is named first. */
async function toSkills(page: Page, cls: string): Promise<void> {
  await press(page, `Suggest for a ${cls}`);
  await next(page, "skills");
}

/**
 * Exactly two skills, pressed one after the other before the step is left. It goes through
 * toSkills, so the page must still be at the scores that begin leaves it on.
 */
async function toEquipment(page: Page, cls: string, ...skills: [string, string]): Promise<void> {
  await toSkills(page, cls);
  for (const skill of skills) await press(page, skill);
  await next(page, "equipment");
}

export const scenes: Scenes = {
  async "builder-scores-array"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter" });
    await button(page, "Suggest for a fighter").click();
    await choose(page, "Charisma score", "Pick");
    await button(page, "Strength").click();
  },

  async "builder-scores-points"(props) {
    const { page } = props;
    await begin(props, { cls: "Wizard", rules: "2024" });
    await page.getByText("Point buy").click();
    for (const ability of ["Intelligence", "Constitution"]) {
      // Runs for the scores 8 to 14, so each ability is raised seven times: 8 becomes 15, and the
      // two together take fourteen presses.
      for (let score = 8; score < 15; score++) await button(page, `Raise ${ability}`).click();
    }
  },

  async "builder-scores-rolled"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter" });
    await page.getByText("Roll 4d6").click();
    // Has to come after begin, which opens the page's campaign, and before the roll, or the dice
    // would differ from one picture to the next.
    await loadDice(page);
    await page.getByRole("dialog").getByRole("button", { name: "Roll", exact: true }).click();
    await button(page, "Suggest for a fighter").click();
  },

  async "builder-improvements"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter", level: 8, subclass: "Champion" });
    await button(page, "Suggest for a fighter").click();
    // A fighter of level 8 has had improvements at levels 4, 6 and 8. The first goes to a score
    // and the second to a feat; the third is left as it is and only scrolled into view.
    await choose(page, "STR", "+2");
    await choose(page, "Improvement 2", "Feat: Sentinel");
    await page.getByRole("combobox", { name: "Improvement 3" }).scrollIntoViewIfNeeded();
  },

  async "builder-gear-2014"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter" });
    await toEquipment(page, "fighter", "History", "Insight");
    await press(page, "Leather armor, a longbow");
    await press(page, "Two martial weapons");
    // The weapon's list belongs to the option pressed just before, so the order of these two steps
    // matters.
    await choose(page, "Choose a martial weapon", "Longsword (1d8 slashing)");
  },

  async "builder-gear-2024"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter", rules: "2024" });
    await toEquipment(page, "fighter", "History", "Insight");
    await press(page, "Chain mail, greatsword");
  },

  async "builder-shop"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter", rules: "2024" });
    await toEquipment(page, "fighter", "History", "Insight");
    await press(page, "155 GP to buy");
    // An item's buttons are looked for within its own group, because "+ Add" is repeated across
    // the shop. The exact name keeps longer item names out.
    const item = (name: string) => page.getByRole("group", { name, exact: true });
    await item("Chain mail").getByRole("button", { name: "+ Add" }).click();
    await page.getByText("Weapons", { exact: true }).click();
    await item("Dagger").getByRole("button", { name: "+ Add" }).click();
    // The first press adds a dagger and this one raises it to two, so the picture has an item with
    // a count above one.
    await item("Dagger").getByRole("button", { name: "Take one more" }).click();
  },

  async "builder-spells"(props) {
    const { page } = props;
    await begin(props, { cls: "Wizard", level: 3, subclass: "Evoker", rules: "2024" });
    await toEquipment(page, "wizard", "Arcana", "History");
    await press(page, "55 GP to buy");
    await next(page, "spells");
    for (const spell of ["Fire Bolt", "Light", "Mage Hand", "Magic Missile", "Shield", "Web"]) {
      // The item's text has the name directly followed by "Cantrip" or "Level". That tells "Light"
      // from a spell such as "Lightning Bolt", which a bare prefix would also match.
      const offer = page
        .getByRole("listitem")
        .filter({ hasText: new RegExp(`^${spell}(Cantrip|Level)`) });
      await offer.getByRole("button", { name: "Pick", exact: true }).click();
      // The button to remove a spell shows that the pick has been taken in, so the next one starts
      // from a settled list.
      await page.getByRole("button", { name: `Remove ${spell}`, exact: true }).waitFor();
    }
  },

  async "builder-portrait"(props) {
    const { page } = props;
    await begin(props, { cls: "Fighter", level: 3, subclass: "Champion", rules: "2024" });
    await toEquipment(page, "fighter", "History", "Insight");
    await press(page, "Chain mail, greatsword");
    // The spells step is passed through for a fighter as well, with nothing picked there.
    await next(page, "spells");
    await next(page, "name and portrait");
    const picture = { name: "moth.png", mimeType: "image/png", buffer: paint("moth") };
    await chooseFile(button(page, "Upload a portrait"), picture);
    await page.getByRole("textbox", { name: "Name" }).fill("Tamsin Underleaf");
    // The dice are fixed before the option that rolls for each level is chosen, so the hit points
    // stay the same between pictures.
    await loadDice(page);
    await page.getByText("Roll 1d10 each level").click();
  },
};
