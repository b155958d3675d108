/*
 * Shows the safety side of a constellation: its settings, its log and the notice that joins are
 * paused. The steps for reaching the market are borrowed from the neighbouring scenes.
 */
import type { Scenes } from "../scene";
import { marketOf, openMarketAt } from "./constellationSettings";
import { openMarket } from "./constellations";

export const scenes: Scenes = {
  "constellation-safety": openMarketAt("Safety"),

  async "constellation-mod-log"(props) {
    // openMarketAt returns a scene, so it is called a second time with the props.
    await openMarketAt("Mod log")(props);
    await props.page.getByRole("list", { name: "Mod log" }).waitFor();
  },

  async "constellation-joins-paused"(props) {
    const { page, server, me } = props;
    await openMarket(props);
    server.pauseJoins(marketOf(props), 30, me);
    await page.getByText("Joins paused.").waitFor();
  },
};
