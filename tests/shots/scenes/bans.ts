/*
 * Shows bans from both sides: the dialog and the appeals that moderators see, and the list that a
 * banned person has. The latter's scenes build three constellations on the server after signing
 * in, and then open the dashboard.
 */
import { openDashboard } from "../../app/support/constellation";
import { button, menuItem } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";
import { inOwn } from "./members";

/** From Pond Watch, where an appeal waits, and from a place that lets nobody ask. */
async function banned(props: Props) {
  const { page, server, me } = props;
  const { suki, milo } = await comeHome(props);
  // Makes me a member first, so that the ban below falls on somebody who belongs there.
  const found = (owner: typeof suki, name: string) => {
    const made = server.createConstellation(owner, { name });
    server.addMember(made, me);
    return made;
  };
  const [moths, kites, owls] = [
    found(suki, "Moth Club"),
    found(milo, "Kite Club"),
    found(suki, "Owls Anonymous"),
  ];
  // Three states side by side: Moth Club can still be asked, Kite Club never, and Owls Anonymous
  // has an appeal already. That appeal must follow its ban.
  server.ban(suki, moths, me, { reason: "Left the light on", appeals: "now" });
  server.ban(milo, kites, me, { reason: "Brought scissors", appeals: "never" });
  server.ban(suki, owls, me, { appeals: "now" });
  server.appeal(me, owls, "I only said hello");
  await openDashboard(page);
  await page.getByRole("region", { name: "Your bans" }).scrollIntoViewIfNeeded();
}

export const scenes: Scenes = {
  async "bans-dialog"(props) {
    const { page } = props;
    await inOwn(props);
    await button(page, "More").click();
    await menuItem(page, "Ban Suki").click();
    // Picks a reason, but the ban itself isn't confirmed.
    await button(page, "Spam").click();
  },

  "bans-appeals": openMarketAt("Appeals"),

  async "bans-appeals-all"(props) {
    await openMarketAt("Appeals")(props);
    await props.page.getByRole("tab", { name: "All" }).click();
    await props.page.getByText("Kept the ban by").scrollIntoViewIfNeeded();
  },

  "bans-mine": banned,

  async "bans-write"(props) {
    await banned(props);
    // The first such button in the list; the text is written but not sent.
    await button(props.page, "Appeal").first().click();
    await props.page.getByLabel("YOUR APPEAL").fill("It was for the moths.");
  },
};
