/*
 * Pictures attacks at the table: aiming one, approving damage as the GM, and rolling death saves.
 * The approval scenes skip the fighting and write the waiting hits straight into the campaign with
 * `letWait`, inside the callback of `openTable`. `tokenIn` turns names into tokens for them and
 * throws if one is missing, so a scene fails early and says who isn't there.
 */
import type { Page } from "playwright-core";
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { status } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Scenes } from "../scene";

/**
 * One click would only choose the token; the card takes a double click.
 */
const openCard = (page: Page, name: string) => token(page, name).getByRole("button").dblclick();

/**
 * Looks only inside the Attacks group, so a button of the same name elsewhere can't be hit.
 */
const attackButton = (page: Page, name: string) =>
  page.getByRole("group", { name: "Attacks" }).getByRole("button", { name });

const tokenIn = ({ scene }: Campaign, name: string) => {
  // A campaign without a scene gives an empty list, which ends in the same error as an unknown
  // name.
  const found = [...(scene?.tokens.values() ?? [])].find((each) => each.name === name);
  if (!found) throw new Error(`${name} isn't there.`);
  return found;
};

/** Each as [who struck, whom, how hard, with what]. */
type Waiting = [attacker: string, target: string, amount: number, type: string, crit?: boolean];

/**
 * Replaces whatever was waiting. The tokens have to be on the map already, since both names of a
 * hit are looked up at once. The ids follow the order, so four hits become hit-0 to hit-3, and a
 * hit without a fifth entry is no critical one.
 */
const letWait = (campaign: Campaign, hits: Waiting[]): void => {
  campaign.pending = hits.map(([attacker, target, amount, damageType, crit = false], at) => ({
    id: `hit-${at}`,
    amount,
    damageType,
    crit,
    attackerTokenId: tokenIn(campaign, attacker).id,
    targetTokenId: tokenIn(campaign, target).id,
  }));
};

export const scenes: Scenes = {
  async "attack-aimed"(props) {
    const { page } = props;
    await openTable(props, "player");
    await openCard(page, "Oatis Crumb");
    await attackButton(page, "Oven peel").click();
    await status(page, "click the token to attack").waitFor();
  },
  async "attack-approval-one"(props) {
    await openTable(props, "gm", (campaign) =>
      letWait(campaign, [["Gulp", "Oatis Crumb", 4, "bludgeoning"]]),
    );
    await props.page.getByRole("region", { name: "Damage waiting for you" }).waitFor();
  },
  async "attack-approval-four"(props) {
    const { page } = props;
    await openTable(props, "gm", (campaign) =>
      letWait(campaign, [
        ["Sable Quill", "A very normal chest", 18, "piercing", true],
        ["Gulp", "Oatis Crumb", 4, "bludgeoning"],
        ["Old Glim", "Pim Underwing", 9, "lightning"],
        ["Nib", "Sable Quill", 5, "slashing"],
      ]),
    );
    // `nth` counts from 0, so this opens the second of the four amounts and leaves the others
    // closed.
    await page.getByRole("button", { name: "Change amount" }).nth(1).click();
  },
  async "attack-dying"(props) {
    const { page, server, me } = props;
    const { campaign } = await openTable(props, "player");
    const hero = [...campaign.characters.values()].find(({ ownerId }) => ownerId === me.id);
    if (!hero) throw new Error("There is nobody to fall.");
    // 99 is far more than the hero has, so one blow is enough to make the death saves appear.
    server.damageToken(me, tokenIn(campaign, hero.name).id, 99);
    const roll = page.getByRole("button", { name: "Roll a death save" });
    // The two throws are used up in order: 12 reaches the 10 that a death save needs, 4 doesn't.
    server.loadDice(12, 4);
    await roll.click();
    // The first result has to show before the second press, so that each throw belongs to its own
    // roll.
    await page.getByText("Death save: 12, a success.").waitFor();
    // A locator is looked up again at each use, so this finds the button even if it was drawn
    // anew.
    await roll.click();
    await page.getByText("Death save: 4, a failure.").waitFor();
  },
};
