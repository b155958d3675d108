import { liveAmongFriends } from "../../../dev/server/demoWorld/life";
import { button, signIn } from "../../app/support/steps";
import { holdNext } from "../../app/support/waits";
import type { Props, Scenes } from "../scene";

async function comeHome({ page, server, me }: Props) {
  const { people } = liveAmongFriends(server, me);
  return {
    people,
    async arrive() {
      await signIn(page, me);
      await page.getByRole("group", { name: "Friends right now" }).waitFor();
    },
  };
}

export const scenes: Scenes = {
  /** Many friends have something going on, and so have I. */
  async "sidebar-social"(props) {
    const { people, arrive } = await comeHome(props);
    const { suki, ines, noor, milo, theo } = people;
    for (const friend of [suki, ines, noor]) props.server.startHang(friend);
    for (const friend of [milo, theo]) props.server.celebrate(friend);
    props.server.startHang(props.me);
    await arrive();
  },

  async "hang-dialog"(props) {
    const { arrive } = await comeHome(props);
    await arrive();
    await button(props.page, "Free to hang").click();
    await props.page.getByRole("radio", { name: /Pick friends/ }).check();
    await props.page.getByRole("checkbox", { name: "Milo Okafor" }).check();
    await props.page.getByRole("checkbox", { name: "Ines Carvalho" }).check();
  },

  async "hang-dialog-all"(props) {
    const { arrive } = await comeHome(props);
    await arrive();
    await button(props.page, "Free to hang").click();
    await props.page.getByRole("dialog").waitFor();
  },

  async "hang-card"(props) {
    const { people, arrive } = await comeHome(props);
    await arrive();
    await button(props.page, "Message Suki Marsh").click();
    props.server.startHang(people.juniper);
    await button(props.page, "Dismiss").waitFor();
  },

  async birthday(props) {
    const { arrive } = await comeHome(props);
    await arrive();
    await holdNext(props.page, "confetti");
    await props.page.getByTitle("Wish Priya Raman a happy birthday").click();
    const banner = props.page.getByText("It's Priya's birthday today!");
    await banner.locator("..").evaluate((burst) => {
      for (const motion of burst.getAnimations({ subtree: true })) {
        motion.pause();
        motion.currentTime = 1800;
      }
    });
  },
};
