/*
 * Pictures the loot and the journal of a campaign, each as the game master and as a player see it.
 * Each scene opens the table in one role, then openTab goes through the hub to the tab, so the
 * table must be open first.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Scenes } from "../scene";

async function openTab(page: Page, name: string): Promise<void> {
  await button(page, "Campaign hub").click();
  await page.getByRole("tab", { name }).click();
}

export const scenes: Scenes = {
  async "campaign-loot-gm"(props) {
    await openTable(props, "gm");
    await openTab(props.page, "Party loot");
  },
  async "campaign-loot-player"(props) {
    await openTable(props, "player");
    await openTab(props.page, "Party loot");
  },
  async "campaign-journal-gm"(props) {
    await openTable(props, "gm");
    await openTab(props.page, "Journal");
  },
  async "campaign-journal-player"(props) {
    await openTable(props, "player");
    await openTab(props.page, "Journal");
  },
};
