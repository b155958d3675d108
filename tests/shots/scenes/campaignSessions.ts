/*
 * Pictures the hub's sessions and quests. openHub opens the table in a role, lets the scene add to
 * the campaign through lay, and goes to one tab; openSession then picks a session from the list
 * there.
 */
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

const LONG =
  "The evening on which everybody had a plan and nobody, when it came to it, had brought the rope";

async function openHub(
  props: Props,
  as: "gm" | "player",
  tab: string,
  lay?: (campaign: Campaign) => void,
) {
  await openTable(props, as, lay);
  await button(props.page, "Campaign hub").click();
  await props.page.getByRole("tab", { name: tab }).click();
}

const openSession = ({ page }: Props, name: RegExp) => page.getByRole("button", { name }).click();

export const scenes: Scenes = {
  async "hub-sessions-player"(props) {
    await openHub(props, "player", "Sessions");
    await openSession(props, /^Session 6/);
  },
  /** A recap is being written, and another one waits. */
  async "hub-sessions-writing"(props) {
    const { page, server } = props;
    await openHub(props, "gm", "Sessions", (campaign) => {
      server.addSession(campaign, { title: LONG });
    });
    // The recap typed here is not saved before Session 6 is opened, so one is left half written
    // while the other is drafted.
    await button(page, "Edit").click();
    await page.getByLabel("Recap").fill("We had a rope.");
    await openSession(props, /^Session 6/);
    await button(page, "Edit").click();
    await button(page, "Draft from the session").click();
    await page.getByText(/The biggest hit/).waitFor();
  },
  async "hub-quests"(props) {
    const { server } = props;
    await openHub(props, "gm", "Quests", (campaign) => {
      // The same long sentence fills title and detail, and its first 80 characters the giver, to
      // show how each wraps.
      server.addQuest(campaign, { title: LONG, giver: LONG.slice(0, 80), detail: LONG });
    });
  },
};
