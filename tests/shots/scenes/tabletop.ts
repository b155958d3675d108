/*
 * Shows the whole table: with the demo campaign, with no scene at all, with ten people and while
 * something is being placed. The plain scenes leave all the work to openTable. The others make
 * their own chat and campaign on the server, and open it when it is complete.
 */
import { layDemoTable } from "../../../dev/server/demoWorld/campfire/demoTable";
import { button } from "../../app/support/steps";
import { openCampaign, openTable } from "../atTable";
import type { Scenes } from "../scene";

export const scenes: Scenes = {
  async "table-gm"(props) {
    await openTable(props, "gm");
  },
  async "table-player"(props) {
    await openTable(props, "player");
  },

  async "table-empty-gm"({ page, server, me }) {
    const chat = server.addChat({
      members: [me, server.addPerson({ username: "suki" })],
      name: "Lanterns",
    });
    // An explicit null asks for a campaign without a scene.
    await openCampaign({ page, server, me }, server.makeCampaign(me, chat, { scene: null }));
  },
  async "table-empty-player"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki" });
    const chat = server.addChat({ members: [me, suki], name: "Lanterns" });
    await openCampaign({ page, server, me }, server.makeCampaign(suki, chat, { scene: null }));
  },
  async "table-fog"(props) {
    await openTable(props, "gm");
    await button(props.page, "Reveal area").click();
  },
  async "table-ten"({ page, server, me }) {
    const names = ["Suki", "Milo", "Juniper", "Theo", "Ada", "Noor", "Iris", "Felix", "Maya"];
    const others = names.map((displayName) =>
      server.addPerson({ username: displayName.toLowerCase(), displayName }),
    );
    const chat = server.addChat({ members: [me, ...others], name: "Lanterns" });
    // Five of the others are handed to the demo table, and the first six join it. Iris, Felix and
    // Maya are therefore in the chat without having joined.
    const campaign = layDemoTable(server, me, chat, others.slice(0, 5));
    for (const player of others.slice(0, 6)) server.joinTable(player, campaign);
    await openCampaign({ page, server, me }, campaign);
  },
  async "table-adding"(props) {
    const { page, server } = props;
    await openTable(props, "gm", (campaign, { milo, suki }) => {
      server.addCharacter(campaign, { name: "Bramble", owner: milo });
      server.addCharacter(campaign, { name: "Thornwick", owner: suki });
      // Has no owner, unlike the two above.
      server.addCharacter(campaign, { name: "Old Marrow, ferryman of the drowned road" });
    });
    await page.getByRole("tab", { name: "Add" }).click();
    await page.getByRole("button", { name: "Place: Bramble" }).click();
    // The button changes its name once Bramble is on the map, so this waits for the placing to
    // have worked.
    await page.getByRole("button", { name: "Place another: Bramble" }).waitFor();
    await page.getByRole("button", { name: "Add Wolf to the map" }).waitFor();
  },
};
