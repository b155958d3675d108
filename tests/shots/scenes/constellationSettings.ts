/*
 * Opens the settings of the market at a page given by name, and finds the market on the server for
 * scenes that change it from outside. openMarketAt takes the name first and returns a scene
 * waiting for its props.
 */
import { openPage, openSettingsAt } from "../../app/support/constellationSettings";
import type { Props, Scenes } from "../scene";
import { openMarket } from "./constellations";

/** Those of a constellation that is mine. */
export const openMarketAt = (name: string) => async (props: Props) => {
  await openMarket(props);
  await openSettingsAt(props.page, name);
};

/** For what others do there. */
export function marketOf({ server, me }: Pick<Props, "server" | "me">) {
  const market = server.constellationsOf(me).find(({ name }) => name === "Moon Market");
  if (!market) throw new Error("There is no market");
  return market;
}

export const scenes: Scenes = {
  async "constellation-settings-delete"(props) {
    await openMarketAt("Overview")(props);
    await openPage(props.page, "Delete constellation");
    // Only half of "Moon Market", so the name does not match yet and nothing is deleted.
    await props.page.getByLabel(/^Type /).fill("Moon");
  },
};
