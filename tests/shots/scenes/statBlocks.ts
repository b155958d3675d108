/*
 * Pictures stat blocks, both of monsters from the search and of a character on the map.
 * `openMonster` searches by name as the GM and returns the page once the dialog is open, so a
 * scene can end there or scroll on. The character scene changes a sheet on the server first and
 * reaches its stat block through the token instead.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

async function openMonster(props: Props, name: string): Promise<Page> {
  const { page } = props;
  await openTable(props, "gm");
  await page.getByRole("tab", { name: "Add" }).click();
  await page.getByLabel("Find a monster").fill(name);
  await page.getByRole("button", { name: `${name}: open the stat block` }).click();
  await page.getByRole("dialog", { name: `${name}: stat block` }).waitFor();
  return page;
}

export const scenes: Scenes = {
  async "stat-block-goblin"(props) {
    await openMonster(props, "Goblin");
  },
  async "stat-block-legend"(props) {
    await openMonster(props, "Ancient Red Dragon");
  },
  async "stat-block-legend-end"(props) {
    const page = await openMonster(props, "Ancient Red Dragon");
    // This text lies far down in a long stat block, so scrolling to it shows the end.
    await page.getByText("Players see the name").scrollIntoViewIfNeeded();
  },
  async "stat-block-character"(props) {
    const { page, server, me } = props;
    const { campaign } = await openTable(props, "gm");
    const nib = [...campaign.characters.values()].find(({ name }) => name === "Nib");
    if (!nib) throw new Error("Nib isn't there.");
    // The current values are read first because the change below is built on top of them.
    const { hp, attacks } = nib.sheet;
    const text =
      "Melee Weapon Attack: +4 to hit, reach 5 ft., one target. Hit: 5 (1d6 + 2) slashing damage, and whoever is hit says something nice about the blade, or falls.";
    // Spreading `hp` keeps the maximum and temporary points while the current ones drop to 3. The
    // same goes for `monster`, but its `actions` are replaced by a single one, which borrows the
    // name of the first attack and has a very long text.
    server.changeSheet(me, nib.id, {
      hp: { ...hp, current: 3 },
      acNote: "natural armor",
      monster: { ...nib.sheet.monster, actions: [{ id: "a", name: attacks[0]?.name, text }] },
    });
    // A single click only chooses the token; the Sheet tab then shows whose it is.
    await token(page, "Nib").getByRole("button").click();
    await page.getByRole("tab", { name: "Sheet" }).click();
    await button(page, "Stat block").click();
  },
};
