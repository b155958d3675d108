/*
 * Opens the Homebrew tab of the campaign hub, as GM or as player, and shows an item, a species or
 * a kind with nothing in it. openLibrary goes the shared way there, and each scene then clicks
 * what it wants shown.
 */
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

async function openLibrary(
  props: Props,
  as: "gm" | "player",
  lay?: Parameters<typeof openTable>[2],
) {
  await openTable(props, as, lay);
  await button(props.page, "Campaign hub").click();
  await props.page.getByRole("tab", { name: "Homebrew" }).click();
}

export const scenes: Scenes = {
  async "homebrew-item"(props) {
    await openLibrary(props, "gm");
    await props.page.getByRole("button", { name: "Gertrude's Crust" }).click();
  },
  async "homebrew-species"(props) {
    const { page } = props;
    await openLibrary(props, "gm");
    await page.getByRole("button", { name: "Species" }).click();
    await page.getByRole("button", { name: "Foxfolk" }).click();
  },
  // Takes the same steps as the GM's species scene, so the role alone sets the two pictures apart.
  async "homebrew-player"(props) {
    const { page } = props;
    await openLibrary(props, "player");
    await page.getByRole("button", { name: "Species" }).click();
    await page.getByRole("button", { name: "Foxfolk" }).click();
  },
  async "homebrew-empty"(props) {
    const { page } = props;
    await openLibrary(props, "gm");
    // This is an empty state only as long as the table has no homebrew spells.
    await page.getByRole("button", { name: "Spells" }).click();
  },
};
