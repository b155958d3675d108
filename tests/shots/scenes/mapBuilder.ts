import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** On the cellar of the demo campaign, of which a part is a secret still. */
async function openBuilder(props: Props) {
  await openTable(props, "gm");
  await button(props.page, "Map builder").click();
  await props.page.getByRole("complementary", { name: "Scene settings" }).waitFor();
}

export const scenes: Scenes = {
  async "map-builder"(props) {
    await openBuilder(props);
    await button(props.page, "Statue").click();
  },
  async "map-builder-preview"(props) {
    await openBuilder(props);
    // It would hide all the rest.
    await props.page.getByLabel("Start with everything fogged").uncheck();
    await button(props.page, "Preview as a player").click();
  },
  async "map-builder-empty"(props) {
    await openTable(props, "gm", (campaign) => {
      Object.assign(campaign, { scenes: [], scene: null });
    });
    await button(props.page, "Map builder").click();
    await button(props.page, "Make the first scene").waitFor();
  },
};
