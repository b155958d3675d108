/*
 * Pictures the campaign hub for its game master and for a player, with very full contents, nearly
 * empty, and at the deletion. The table or campaign is opened first, since openHub presses a
 * button found there and waits for the Overview tab. Extra contents are laid in the callback given
 * to openTable, which receives the campaign.
 */
import { png } from "../../../dev/server/media/png";
import { button } from "../../app/support/steps";
import { openCampaign, openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const LONG =
  "Nobody on Candle Lane remembers who lit the lamps first, or why there were twelve of them.";
const NAMES = ["Archibald Thistlewhistle of the Lower Marches", "Ann", "Bo", "Cy", "Di"];
/**
 * One hour, 56 minutes and 40 seconds, counted from the moment the scene runs, so the session is
 * always still to come.
 */
const SOON_MS = 7_000_000;

/**
 * A wide, pure white picture, the hardest background for light text. It is passed on as a function
 * and not drawn here.
 */
const noon = () => png({ width: 1600, height: 300 }, () => () => [255, 255, 255]);

async function openHub({ page }: Pick<Props, "page">): Promise<void> {
  await button(page, "Campaign hub").click();
  await page.getByRole("tab", { name: "Overview" }).waitFor();
}

export const scenes: Scenes = {
  async "hub-gm"(props) {
    await openTable(props, "gm");
    await openHub(props);
  },
  async "hub-player"(props) {
    await openTable(props, "player");
    await openHub(props);
  },
  /** With longer words than fit, a picture that could not be brighter, and a level to rise to. */
  async "hub-full"(props) {
    const { server } = props;
    await openTable(props, "player", (campaign) => {
      const { gm } = campaign;
      // Cut to 80 characters, which ends the name in the middle of "twelve".
      server.changeCampaign(gm, campaign, { name: LONG.slice(0, 80) });
      server.changeHub(gm, campaign, {
        pitch: `${LONG} ${LONG} ${LONG}`,
        bannerFileId: server.keepFile(noon, campaign).id,
        progress: { level: 12, sessionsBefore: 140 },
      });
      server.addSession(campaign, {
        title: LONG,
        startsAt: new Date(Date.now() + SOON_MS).toISOString(),
      });
      // The index gives each owner a username of their own, player0 to player4, while the names
      // run from very long to two letters.
      for (const [at, name] of NAMES.entries()) {
        const owner = server.addPerson({ username: `player${at}` });
        server.addCharacter(campaign, { name, owner });
        server.writeJournal(gm, campaign, { name });
      }
    });
    await openHub(props);
  },
  /** Of a campaign that has only begun. */
  async "hub-empty"(props) {
    const { server, me, page } = props;
    const suki = server.addPerson({ username: "suki", displayName: "Suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    // Made by the person on the page, who therefore runs it and can plan its sessions.
    await openCampaign(props, server.makeCampaign(me, chat, { name: "The Lantern Road" }));
    await openHub(props);
    await button(page, "Plan the next session").click();
  },
  /** At its foot, what ends all of it. */
  async "hub-delete"(props) {
    await openTable(props, "gm");
    await openHub(props);
    await button(props.page, "Delete campaign…").click();
  },
};
