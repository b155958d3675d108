/*
 * Shows the Integrations tab as it opens or with one tool's sheet: openSheet finds the list item
 * labelled "<name> on", presses its button and waits for Cancel.
 */
import type { Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

const openSheet =
  (name: string): Scenes[string] =>
  async (props) => {
    const { page } = props;
    await openMarketAt("Integrations")(props);
    const tile = page.getByRole("listitem").filter({ has: page.getByLabel(`${name} on`) });
    await tile.getByRole("button").click();
    await page.getByRole("button", { name: "Cancel" }).waitFor();
  };

export const scenes: Scenes = {
  "built-in-tools": openMarketAt("Integrations"),
  "built-in-tools-tickets": openSheet("Tickets"),
  "built-in-tools-giveaway": openSheet("Giveaways"),
};
