/*
 * Shows my own corner of the app: the menu for my status, and the game that friends see me play,
 * as a line and as a card.
 */
import { button } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function play(props: Props): Promise<void> {
  const { page, server, me } = props;
  server.addCovers("Star Farm Valley");
  await comeHome(props);
  // 100 * 60_000 is 6,000,000 ms, so the game has been on for an hour and forty minutes.
  server.ago(100 * 60_000, () => server.goOnline(me, { playing: "Star Farm Valley" }));
  await page.getByRole("button", { name: "What friends see: Playing Star Farm Valley" }).waitFor();
}

export const scenes: Scenes = {
  async "status-menu"(props) {
    const { page } = props;
    await comeHome(props);
    await button(page, "Change your status (now Online)").click();
    await page.getByLabel("Custom status").fill("Baking bread");
    await button(page, "1 hour").click();
  },

  "my-game": play,

  async "my-game-card"(props) {
    const { page } = props;
    await play(props);
    // A name matches in part, so this finds the button that goes on with ": Playing Star Farm
    // Valley".
    await page.getByRole("button", { name: "What friends see" }).click();
    await page.getByRole("dialog", { name: "What friends see" }).waitFor();
  },
};
