/*
 * Pictures fights at the table: under way, waiting for initiative, and with a crowd. `startFight`
 * on the helper side loads fixed throws, starts the fight and waits for the turn order, while the
 * waiting scenes send the "start" step themselves and stop before everybody has rolled. Throws
 * have to be loaded before a fight starts, since initiative uses them up.
 */
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** The same throws in each picture: high ones, and low ones. */
const THROWS = [14, 9, 17, 4, 12, 19, 7, 11, 3, 16, 8, 13, 5, 18, 10, 6, 15, 2, 12, 9];

async function startFight({ server, page }: Props, campaign: Campaign) {
  server.loadDice(...THROWS);
  server.startFight(campaign.gm, campaign);
  // One entry in the list shows that the page has heard of the fight, not just the server.
  await page.getByRole("list", { name: "Turn order" }).getByRole("listitem").first().waitFor();
}

export const scenes: Scenes = {
  async "fight-gm"(props) {
    const { campaign } = await openTable(props, "gm");
    await startFight(props, campaign);
    // Focus without a click shows the entry as it looks to somebody using the keyboard, and
    // chooses nothing.
    await props.page.getByRole("button", { name: /^Select Sable Quill/ }).focus();
  },
  async "fight-player"(props) {
    const { campaign } = await openTable(props, "player");
    await startFight(props, campaign);
  },
  async "fight-rolling"(props) {
    const { server, page } = props;
    const { campaign } = await openTable(props, "player");
    server.loadDice(...THROWS);
    // This step only opens the fight and leaves initiative to be rolled, which is why the dialog
    // comes up.
    server.stepFight(campaign.gm, campaign, { op: "start" });
    await page.getByRole("alertdialog", { name: "Roll for initiative" }).waitFor();
  },
  async "fight-waiting"(props) {
    const { server, page } = props;
    const { campaign } = await openTable(props, "gm");
    server.loadDice(...THROWS);
    server.stepFight(campaign.gm, campaign, { op: "start" });
    // The button for the others shows that rolls are outstanding. Pressing only "Roll initiative"
    // leaves the rest still waiting.
    await button(page, "Roll for the rest").waitFor();
    await button(page, "Roll initiative").click();
  },
  async "fight-crowd"(props) {
    const { server } = props;
    const { campaign } = await openTable(props, "gm", (campaign) => {
      const { scene, gm } = campaign;
      if (!scene) return;
      // Twelve rats stand in one row, 70 apart, from x = 70 to x = 840. The fifth has a very long
      // name, the others are Rat 1 to Rat 12 without a Rat 5.
      for (let count = 1; count <= 12; count++)
        server.placeToken(gm, scene.id, {
          srdMonster: "giant-rat",
          name:
            count === 5
              ? "Squeak, second of his name and heir to all that is under the floor"
              : `Rat ${count}`,
          x: 70 * count,
          y: 770,
        });
    });
    await startFight(props, campaign);
    // Nine steps on from the first turn, so the current one is well down the long list.
    for (let turn = 0; turn < 9; turn++) server.stepFight(campaign.gm, campaign, { op: "next" });
  },
};
