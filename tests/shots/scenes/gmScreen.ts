import type { Page } from "playwright-core";
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { button } from "../../app/support/steps";
import { openCampaign, openTable } from "../atTable";
import type { Scenes } from "../scene";

const openScreen = (page: Page) => page.getByRole("tab", { name: "GM screen" }).click();

/** Has everybody on the map in the fight, where the first legend has spent two of three points. */
function fight(campaign: Campaign): void {
  const tokens = [...(campaign.scene?.tokens.values() ?? [])];
  const spent = tokens.findIndex(({ name }) => name === "Moonshine");
  campaign.fight = {
    entries: tokens.map(({ id, name }, at) => ({
      tokenId: id,
      name,
      init: 20 - at,
      hidden: false,
      player: false,
      ...(at === spent && { legendaryUsed: 2 }),
    })),
    turn: 0,
    current: tokens[0]?.id ?? null,
    round: 1,
    rolling: false,
  };
}

export const scenes: Scenes = {
  async "gm-screen"(props) {
    const { page } = props;
    await openTable(props, "gm");
    await openScreen(page);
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
    await openCampaign({ page, server, me }, server.addCampaign(me, chat));
    await openScreen(page);
  },
  async "gm-screen-legendary"(props) {
    const { page, server, me } = props;
    await openTable(props, "gm", (campaign) => {
      const sceneId = campaign.scene?.id ?? "";
      const place = (srdMonster: string, name: string, x: number) =>
        server.placeToken(me, sceneId, { srdMonster, name, x, y: 210 });
      place("unicorn", "Moonshine", 700);
      place("ancient-red-dragon", "Emberlain, who counts", 980);
      fight(campaign);
      server.pauseTable(me, campaign, "Back in 10");
    });
    await openScreen(page);
    await page.getByText("Legendary actions").scrollIntoViewIfNeeded();
  },
};
