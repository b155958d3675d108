/*
 * Shows the dashboard with constellations of mine, with the public directory, and with nothing of
 * mine at all. The first two share amongMine, which comes home and waits for a first card; the
 * empty one cannot use it, since no card would ever come.
 */
import { card, openDashboard } from "../../app/support/constellation";
import { button, heading, signIn } from "../../app/support/steps";
import { comeHome } from "../comeHome";
import type { Props, Scenes } from "../scene";

async function amongMine(props: Props): Promise<void> {
  await comeHome(props);
  await openDashboard(props.page);
  await card(props.page).first().waitFor();
}

export const scenes: Scenes = {
  dashboard: amongMine,

  async "dashboard-directory"(props) {
    const { page } = props;
    await amongMine(props);
    await button(page, "Browse the directory").click();
    await button(page, "Gaming").click();
    await page.getByRole("list", { name: "Public constellations" }).waitFor();
    // The directory can lie below the visible part, so it is brought into view once its list is
    // there.
    await page.getByRole("heading", { name: "In the directory" }).scrollIntoViewIfNeeded();
  },

  async "dashboard-empty"({ page, server, me }) {
    const suki = server.addPerson({ username: "suki", displayName: "Suki Tanaka" });
    server.createConstellation(suki, { name: "Pond Watch", type: "other", tags: ["newts"] });
    await signIn(page, me);
    await openDashboard(page);
    await heading(page, "No constellations yet").waitFor();
    await page.getByText("Pond Watch").waitFor();
  },
};
