/*
 * Shows the guided tour, the help and the practice table. Tour scenes share comeFirst, which
 * clears what is remembered of tables before it opens one; the other two start from the help
 * button.
 */
import { button } from "../../app/support/steps";
import { forgetTables, token } from "../../app/support/tabletop";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/**
 * Steps count from 1, so step 5 takes four clicks on Next. The wait on the dialog's name proves
 * that the tour really got there.
 */
async function comeFirst(props: Props, as: "gm" | "player", step = 1) {
  const { page } = props;
  await forgetTables(page);
  await openTable(props, as);
  for (let at = 1; at < step; at++) await button(page, "Next").click();
  await page.getByRole("dialog", { name: `Campfire tour, step ${step} of` }).waitFor();
}

export const scenes: Scenes = {
  "table-tour-first": (props) => comeFirst(props, "player"),
  "table-tour-dice": (props) => comeFirst(props, "player", 5),
  "table-tour-gm": (props) => comeFirst(props, "gm"),

  async "table-help"(props) {
    await openTable(props, "gm");
    await button(props.page, "How Campfire works").click();
  },
  async "table-practice"(props) {
    const { page } = props;
    await openTable(props, "player");
    await button(page, "How Campfire works").click();
    await button(page, "Open the practice table").click();
    await button(page, "Next").click();
    // Runs for 2 and 3, so two steps are skipped after the one passed with Next.
    for (let step = 2; step < 4; step++) await button(page, "Skip this step").click();
    await token(page, "Goblin").first().dblclick();
    await button(page, "Attack with the longbow (+5)").click();
  },
};
