/*
 * Shows the spells of a sheet, from a short list of the demo campaign to a hundred of them, with
 * the picker, the editor and the saving throw dialog. The scenes with many spells add a wizard of
 * mine through openWizard; the others look at Pim Underwing as game master. Both ways end in
 * openSpells, which needs an open table and picks the sheet by its label.
 */
import type { Page } from "playwright-core";
import type { SheetSpell } from "../../../pages/tabletop/rules/sheet";
import { button } from "../../app/support/steps";
import { token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/**
 * Spells spread evenly over levels 0 to 9, ten to each: index 37 gives 370 / 100, rounded down to
 * 3. The remainders mix the optional parts, so number 12 has a roll of "5d6" and notes, but no
 * concentration.
 */
const SPELLS_MANY = 100;
const LONG_NAME = "The Seventh Unfolding of Aunt Merribel's Umbrella,";

/** As long as names and notes get, and as short. */
const manySpells = (): SheetSpell[] =>
  Array.from({ length: SPELLS_MANY }, (_, at) => ({
    slug: null,
    name: at % 9 === 4 ? `${LONG_NAME} ${at}` : `Spark ${at}`,
    level: Math.floor((at * 10) / SPELLS_MANY),
    prepared: true,
    castingTime: "1 action",
    range: "60 feet",
    duration: "Up to 1 minute",
    ...(at % 3 === 0 && { roll: `${(at % 8) + 1}d6` }),
    ...(at % 4 === 1 && { concentration: true as const }),
    ...(at % 5 === 2 && { notes: "Opens where nobody expects it, and rains upwards for a while." }),
  }));

async function openSpells(page: Page, name: string, tab = "Spells"): Promise<void> {
  await page.getByRole("tab", { name: "Sheet" }).click();
  await page.getByRole("combobox", { name: "Sheet" }).selectOption({ label: name });
  await button(page, "Open the full sheet").click();
  await page.getByRole("tab", { name: tab }).click();
}

/**
 * One entry per spell level, from 1 to 9. Used slots alternate between 0 and 1, so the eighth
 * level, with a single slot, is used up while the ninth is still free.
 */
const SLOTS = [4, 3, 3, 3, 3, 2, 2, 1, 1].map((max, at) => ({ max, used: at % 2 }));

/** Somebody who has read it all, next to those of the demo campaign. */
async function openWizard(props: Props, tab?: string): Promise<void> {
  await openTable(props, "player", (campaign) => {
    props.server.addCharacter(campaign, {
      name: "Merribel Thorn",
      owner: props.me,
      sheet: {
        classes: [{ name: "Wizard", level: 20, hitDie: 6, caster: "full" }],
        abilities: { int: 20 },
        spellcasting: { ability: "int", slots: SLOTS, spells: manySpells() },
      },
    });
  });
  // The label in the list has "(yours)" after the name for a character of my own, and must match
  // in full.
  await openSpells(props.page, "Merribel Thorn (yours)", tab);
}

export const scenes: Scenes = {
  async "spells-few"(props) {
    await openTable(props, "gm");
    await openSpells(props.page, "Pim Underwing");
  },
  async "spells-many"(props) {
    await openWizard(props);
  },
  async "spells-beside"(props) {
    await openWizard(props, "Actions");
    // Number 4 is the first with the long name, since 4 % 9 is 4. A change to that rule in
    // manySpells has to be followed here.
    await button(props.page, `Change ${LONG_NAME} 4`).click();
  },
  async "spells-picker-beside"(props) {
    await openWizard(props, "Actions");
    await button(props.page, "+ Add from the rules").click();
    await button(props.page, "Add Fire Bolt").waitFor();
  },
  async "spells-picker"(props) {
    const { page } = props;
    await openTable(props, "gm");
    await openSpells(page, "Pim Underwing");
    await button(page, "+ Add from the rules").click();
    // Waiting for this label proves that the list has loaded and has been compared with the sheet.
    await button(page, "Add Eldritch Blast (already on the sheet)").waitFor();
  },
  async "spells-save"(props) {
    const { page, server, me } = props;
    await openTable(props, "gm", ({ scene }) => {
      // Twenty tokens with long names on one spot make a long list of those who can be hit.
      // Without a scene the loop does not start.
      for (let at = 1; scene && at <= 20; at++)
        server.placeToken(me, scene.id, { name: `${LONG_NAME} ${at}`, x: 700, y: 490 });
    });
    await token(page, "Gulp").getByRole("button").click();
    await page.keyboard.press("t");
    await openSpells(page, "Pim Underwing");
    await button(page, "Cast a spell with a saving throw…").click();
    await page.getByLabel("Who it hits").selectOption("30");
  },
};
