/*
 * Pictures what friends are up to: the sidebar, the dialog for a hang, the card that announces
 * one, and a birthday. The sidebar scene fills the world before signing in, while the others start
 * from `comeHome` and act from there. Moving confetti is stopped at a set time, as it would differ
 * from run to run otherwise.
 */
import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { button, signIn } from "../../app/support/steps";
import { holdNext } from "../../app/support/waits";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function openHangDialog(props: Props): Promise<void> {
  await comeHome(props);
  await button(props.page, "Free to hang").click();
  await props.page.getByRole("dialog").waitFor();
}

export const scenes: Scenes = {
  /** Many friends have something going on, and so have I. */
  async "sidebar-social"({ page, server, me }) {
    const { suki, ines, noor, milo, theo } = liveAmongFriends(server, me).people;
    for (const person of [suki, ines, noor, me]) server.startHang(person);
    for (const friend of [milo, theo]) server.celebrate(friend);
    await signIn(page, me);
    await page.getByRole("group", { name: "Friends right now" }).waitFor();
  },

  async "hang-dialog"(props) {
    await openHangDialog(props);
    // A pattern is used because the label of this choice may hold more than these words.
    await props.page.getByRole("radio", { name: /Pick friends/ }).check();
    await props.page.getByRole("checkbox", { name: "Milo Okafor" }).check();
    await props.page.getByRole("checkbox", { name: "Ines Carvalho" }).check();
  },

  "hang-dialog-all": openHangDialog,

  async "hang-card"(props) {
    const { juniper } = await comeHome(props);
    // Suki's chat is open when Juniper's hang starts, so the card comes from somebody other than
    // the person on screen. Starting it only now lets it arrive as news.
    await button(props.page, "Message Suki Marsh").click();
    props.server.startHang(juniper);
    await button(props.page, "Dismiss").waitFor();
  },

  async birthday(props) {
    await comeHome(props);
    // This has to come before the click that sets off the confetti.
    await holdNext(props.page, "confetti");
    await props.page.getByTitle("Wish Priya Raman a happy birthday").click();
    const banner = props.page.getByText("It's Priya's birthday today!");
    // `..` is the parent of the banner text. Starting from there reaches the animations beside the
    // text as well as its own, and all are set to 1800 ms.
    await banner.locator("..").evaluate((burst) => {
      for (const motion of burst.getAnimations({ subtree: true })) {
        motion.pause();
        motion.currentTime = 1800;
      }
    });
  },
};
