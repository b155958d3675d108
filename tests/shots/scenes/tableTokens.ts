/*
 * Opens the card of a token in its different parts, and selects several tokens at once. Most
 * scenes prepare a token on the server and then double-click it on the map. The frog's scenes
 * share openGulp, which is also a scene by itself.
 */
import { button } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** With something in each of its parts. */
async function openGulp(props: Props) {
  const { server, me, page } = props;
  const { campaign } = await openTable(props, "gm");
  // A table without a scene gives an empty list, so both that and a missing frog end in the error
  // below.
  const gulp = [...(campaign.scene?.tokens.values() ?? [])].find(({ name }) => name === "Gulp");
  if (!gulp) throw new Error("The frog is not at home.");
  // Two conditions are set here, which is why a later scene looks for a button named "Conditions
  // (2)".
  server.changeToken(me, gulp.id, {
    conditions: ["poisoned", "marked"],
    conditionTimers: { poisoned: 3 },
  });
  await token(page, "Gulp").dblclick();
  await page.getByRole("region", { name: "Gulp" }).waitFor();
}

export const scenes: Scenes = {
  "token-card-gm": openGulp,
  async "token-card-player"(props) {
    await openTable(props, "player");
    await token(props.page, "Oatis Crumb").dblclick();
    await button(props.page, "Conditions").click();
  },
  async "token-card-conditions"(props) {
    await openGulp(props);
    await button(props.page, "Conditions (2)").click();
  },
  async "token-card-settings"(props) {
    await openGulp(props);
    await button(props.page, "Token settings").click();
  },
  async "token-card-full"(props) {
    const { server, me, page } = props;
    // A value below zero and a wide maximum stretch the bars. With "as const", show keeps the
    // literal type "all" and does not widen to string.
    const bar = { value: -12_345, max: 99_999, color: "#57c27a", show: "all" } as const;
    await openTable(props, "gm", ({ scene }) => {
      // Takes the first token on the layer of the game master, whatever it is called. It gets a
      // new name, and the double-click below finds it by that.
      const chest = [...(scene?.tokens.values() ?? [])].find(({ layer }) => layer === "gm");
      if (!chest) throw new Error("Nothing is hidden.");
      server.changeToken(me, chest.id, {
        name: "Barnabas, the barrel that was never a barrel, and his aunt",
        bars: [bar, bar, bar],
        elevation: -1000,
        locked: true,
      });
    });
    await token(page, "Barnabas").dblclick();
    await button(page, "Target").click();
  },
  async "token-group"(props) {
    const { page } = props;
    await openTable(props, "gm");
    // Shift adds to the selection, where a plain click would leave the last one alone.
    for (const name of ["Nib", "Snuff", "Wick"])
      await token(page, name).click({ modifiers: ["Shift"] });
  },
  async "token-group-condition"(props) {
    // Builds on the scene above. The optional call is there because a lookup in Scenes may give
    // undefined.
    await scenes["token-group"]?.(props);
    await props.page.getByLabel("Add a condition").selectOption("Frightened");
  },
};
