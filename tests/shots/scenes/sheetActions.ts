/*
 * Pictures the Actions tab of my character's full sheet: as it is, overfilled, and while an attack
 * is being added. `openActions` does the walking, and its optional `change` works out new sheet
 * values from the current sheet, which the server then applies. `withMuch` is such a change.
 */
import type { CharacterSheet } from "../../../pages/tabletop/rules/sheet";
import { button } from "../../app/support/steps";
import { openTable } from "../atTable";
import type { Props, Scenes } from "../scene";

/** My character's attacks and spells. */
async function openActions(props: Props, change?: (sheet: CharacterSheet) => object) {
  const { page, server, me } = props;
  await openTable(props, "player", (campaign) => {
    const mine = [...campaign.characters.values()].find(({ ownerId }) => ownerId === me.id);
    if (mine && change) server.changeSheet(me, mine.id, change(mine.sheet));
  });
  await button(page, "Open the full sheet").click();
  await page.getByRole("tab", { name: "Actions" }).click();
}

/** Of somebody who keeps everything, and notes about it. */
function withMuch({ attacks }: CharacterSheet): Partial<CharacterSheet> {
  // The first attack serves as a pattern, so the copies have every field an attack needs. Without
  // one, the list comes out empty.
  const [first] = attacks;
  const names = ["Loaf", "The very long and rather hard bread of a grandmother", "Rolling pin"];
  // The attacks get the ids a0 to a2, and the middle one has a sentence of 23 characters repeated
  // 12 times, 276 in all. The resources cover both ends: the first has 0 of 3 used, the second 3
  // of 3.
  return {
    attacks: names.flatMap((name, at) =>
      first
        ? {
            ...first,
            id: `a${at}`,
            name,
            notes: at === 1 ? "It hums when it rains. ".repeat(12) : "Two hands: 1d12",
          }
        : [],
    ),
    resources: ["Luck", "Blessing of the Very Old Oven Below the Town Hall"].map((name, at) => ({
      id: `r${at}`,
      name,
      max: 3,
      used: 3 * at,
      reset: at ? "none" : "long",
    })),
  };
}

export const scenes: Scenes = {
  "sheet-actions": (props) => openActions(props),
  "sheet-actions-many": (props) => openActions(props, withMuch),
  async "sheet-actions-adding"(props) {
    const { page } = props;
    await openActions(props);
    await button(page, "+ Add attack").click();
    await page.getByLabel("Attack name").fill("Frying pan");
    // Zero dice is an odd thing to ask for, and the form has to answer it when Enter is pressed.
    // The key goes to this field, since filling it gave it the focus.
    await page.getByLabel("Damage dice").fill("0d6");
    await page.keyboard.press("Enter");
  },
};
