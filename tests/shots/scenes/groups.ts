/*
 * Shows the Groups page filled, with the menu of one group open, and empty.
 */
import { button, menuItem, signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openGroups(props: Props): Promise<void> {
  await comeHome(props);
  await button(props.page, "Groups").click();
  // Waiting for the list lets the menu scene click a row right away.
  await props.page.getByRole("list", { name: "Groups" }).waitFor();
}

export const scenes: Scenes = {
  "groups-page": openGroups,

  async "groups-menu"(props) {
    await openGroups(props);
    await button(props.page, "More options for Slow Walkers").click();
    await menuItem(props.page, "Group settings").waitFor();
  },

  async "groups-none"({ page, me }) {
    // Signing in without comeHome leaves out its groups, which the empty page depends on.
    await signIn(page, me);
    await button(page, "Groups").click();
    await page.getByText("No groups yet").waitFor();
  },
};
