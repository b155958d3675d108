/*
 * Shows the roles and members pages of the market's settings, including a change of roles and the
 * handing over of ownership. The member scenes first find a person's own article, because the same
 * buttons appear for several people.
 */
import type { Scenes } from "../scene";
import { openMarketAt } from "./constellationSettings";

export const scenes: Scenes = {
  "constellation-roles": openMarketAt("Roles"),

  async "constellation-members"(props) {
    const { page } = props;
    await openMarketAt("Members")(props);
    // They have their room by then.
    await page.getByRole("button", { name: "Let in" }).last().hover();
    const ravi = page.getByRole("article", { name: "Ravi" });
    await ravi.getByRole("button", { name: "Roles" }).click();
  },

  async "constellation-handover"(props) {
    const { page } = props;
    await openMarketAt("Members")(props);
    const tess = page.getByRole("article", { name: "Tess" });
    await tess.getByRole("button", { name: "Make Owner" }).click();
  },
};
