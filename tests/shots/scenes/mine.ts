import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { button, signIn } from "../../app/support/steps";
import type { Props, Scenes } from "../scene";

async function comeHome({ page, server, me }: Props): Promise<void> {
  liveAmongFriends(server, me);
  await signIn(page, me);
  await button(page, "Message Suki Marsh").waitFor();
}

async function play(props: Props): Promise<void> {
  const { page, server, me } = props;
  server.addCovers("Star Farm Valley");
  await comeHome(props);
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
    await page.getByRole("button", { name: "What friends see" }).click();
    await page.getByRole("dialog", { name: "What friends see" }).waitFor();
  },
};
