/*
 * Opens the GM screen of a campaign in four states: searching for a monster, with tokens locked,
 * nearly bare, and in the middle of a fight. Three scenes get their table from openTable, two of
 * them changing the campaign through its callback. The bare one makes a campaign itself and enters
 * it with openCampaign.
 */
import type { Page } from "playwright-core";
import { button } from "../../app/support/steps";
import { openCampaign, openTable } from "../atTable";
import type { Scenes } from "../scene";

const openScreen = (page: Page) => page.getByRole("tab", { name: "GM screen" }).click();

export const scenes: Scenes = {
  async "gm-screen"(props) {
    const { page } = props;
    await openTable(props, "gm");
    await openScreen(page);
    // Two letters are enough to bring up Goblin, and nothing is placed yet.
    await page.getByLabel("Add a monster").fill("go");
    await button(page, "Place hidden: Goblin").waitFor();
  },
  async "gm-screen-controls"(props) {
    const { page } = props;
    await openTable(props, "gm", (campaign) => {
      campaign.settings.tokensLocked = true;
    });
    await openScreen(page);
    await button(page, "Remove someone from the table…").click();
  },
  async "gm-screen-empty"({ page, server, me }) {
    const chat = server.addChat({
      members: [me, server.addPerson({ username: "suki" })],
      name: "Lanterns",
    });
    await openCampaign({ page, server, me }, server.makeCampaign(me, chat));
    await openScreen(page);
  },
  async "gm-screen-legendary"(props) {
    const { page, server, me } = props;
    await openTable(props, "gm", (campaign) => {
      const sceneId = campaign.scene?.id ?? "";
      // Both tokens share y 210 and stand 280 apart, at x 700 and 980.
      const place = (srdMonster: string, name: string, x: number) =>
        server.placeToken(me, sceneId, { srdMonster, name, x, y: 210 });
      const { id: tokenId } = place("unicorn", "Moonshine", 700);
      place("ancient-red-dragon", "Emberlain, who counts", 980);
      server.startFight(me, campaign);
      // The fight is started first, so that there is one to step. The unicorn's token id was kept
      // for this step, which has a cost of 2.
      server.stepFight(me, campaign, { op: "legendary", tokenId, cost: 2 });
      server.pauseTable(me, campaign, "Back in 10");
    });
    await openScreen(page);
    await page.getByText("Legendary actions").scrollIntoViewIfNeeded();
  },
};
