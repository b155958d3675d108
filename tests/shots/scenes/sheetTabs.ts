/*
 * Opens the full character sheet at a given tab, seen by the GM or by a player. `openSheet` walks
 * from the table to the token, its Sheet tab and the full sheet, while `changeSheet` builds the
 * optional callback that alters a character through the server. Long or unusual contents are kept
 * as constants, so the scenes themselves mostly name a viewer, a character and a tab.
 */
import type { Campaign } from "../../../dev/server/world/tabletop/campaign";
import { button } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** The full sheet of somebody on the map, at one of its tabs. */
async function openSheet(
  props: Props,
  as: "gm" | "player",
  name: string,
  tab: string,
  lay?: (campaign: Campaign) => void,
): Promise<void> {
  const { page } = props;
  await openTable(props, as, lay);
  // The token has to be chosen first, as the Sheet tab and the button after it concern the chosen
  // one.
  await token(page, name).click();
  await page.getByRole("tab", { name: "Sheet" }).click();
  await button(page, "Open the full sheet").click();
  await page.getByRole("tab", { name: tab }).click();
}

/**
 * Takes its arguments in two steps: the scene gives the name and changes now, and the function
 * that comes back fits the `lay` parameter of `openSheet`, to be called with the campaign later.
 */
const changeSheet =
  ({ server }: Props, name: string, changes: object) =>
  (campaign: Campaign): void => {
    const character = [...campaign.characters.values()].find((each) => each.name === name);
    // Throwing stops a misspelt name from giving a picture of an unchanged sheet.
    if (!character) throw new Error(`${name} is not there.`);
    // The change is made as the GM even when a player is looking, so the locked sheet isn't locked
    // by its own viewer.
    server.changeSheet(campaign.gm, character.id, changes);
  };

/**
 * At 0 hit points with two failed saves, one more failure would mean death under the usual
 * three-failure rule, while `stable` and `dead` are both still false.
 */
const DYING = {
  hp: { current: 0, max: 31, temp: 0 },
  deathSaves: { successes: 1, failures: 2, stable: false, dead: false },
  conditions: ["prone", "unconscious"],
  exhaustion: 1,
  skills: { athletics: 2, survival: 1, intimidation: 1 },
  senses: "darkvision 60 ft.; tremorsense 10 feet, smells bread before it burns",
};
/**
 * Thirty paragraphs with a blank line between them. `night` counts from 0, so the text runs from
 * Night 1 to Night 30.
 */
const LONG_NOTES = Array.from(
  { length: 30 },
  (_, night) => `Night ${night + 1}. The lamp hums in the cellar, and Gertrude has doubled again.`,
).join("\n\n");

export const scenes: Scenes = {
  "sheet-overview": (props) => openSheet(props, "gm", "Pim Underwing", "Overview"),
  "sheet-overview-dying": (props) =>
    openSheet(props, "player", "Oatis Crumb", "Overview", changeSheet(props, "Oatis Crumb", DYING)),
  async "sheet-overview-editing"(props) {
    const { page } = props;
    await openSheet(props, "player", "Oatis Crumb", "Overview");
    for (const what of ["ability scores", "saving throw proficiencies", "skill proficiencies"])
      await button(page, `Change ${what}`).click();
    // The pattern accepts any number, such as "+ 5 more", so the scene doesn't depend on how many
    // entries are folded away.
    await page.getByRole("button", { name: /^\+ \d+ more/ }).click();
  },
  "sheet-features": (props) => openSheet(props, "player", "Oatis Crumb", "Features"),
  "sheet-features-monster": (props) => openSheet(props, "gm", "Gulp", "Features"),
  "sheet-notes": (props) =>
    openSheet(
      props,
      "gm",
      "Oatis Crumb",
      "Notes",
      changeSheet(props, "Oatis Crumb", { notes: LONG_NOTES }),
    ),
  "sheet-notes-locked": (props) =>
    openSheet(
      props,
      "player",
      "Oatis Crumb",
      "Notes",
      changeSheet(props, "Oatis Crumb", { locked: true }),
    ),
};
