// A player who is new at the table builds a warlock, and hardly touches the mouse.
import type { Locator, Page } from "playwright-core";
import { expect } from "vitest";
import { paint } from "../../dev/server/media/paint";
import { expectAccessible, journey } from "./support/journey";
import { button, chooseFile, expectFocusOn, startAs } from "./support/steps";
import { gatherTwo, joinTable } from "./support/tabletop";

/**
 * Without a limit, a control that Tab can't reach would keep the loop running until the whole test
 * times out.
 */
const STOPS_MAX = 120;

/** Finds it with Tab alone, wherever the focus is. */
async function tabTo(control: Locator): Promise<void> {
  // A control that is in the page but still hidden can't take the focus, and looking for it would
  // use up the stops.
  await control.waitFor();
  const hasFocus = () => control.evaluate((element) => element === document.activeElement);
  // The focus is checked before each Tab, so a control that has it already is not left.
  for (let stop = 0; !(await hasFocus()); stop++) {
    if (stop > STOPS_MAX) throw new Error(`Tab doesn't lead to ${control}.`);
    await control.page().keyboard.press("Tab");
  }
}

/**
 * Space works for buttons and for radio buttons alike, while Enter doesn't choose a radio button.
 */
async function press(control: Locator): Promise<void> {
  await tabTo(control);
  await control.page().keyboard.press("Space");
}

/** What there is to choose says more than its name. */
const choice = (page: Page, name: string) =>
  page.getByRole("dialog").getByRole("button", { name: new RegExp(`^${name}`) });

/**
 * Each step has to take the focus to its own region. The next search with Tab then starts at the
 * top of the new step, not at a button that is gone.
 */
async function goOn(page: Page, to: string, step: number): Promise<void> {
  await press(button(page, `Next: ${to}`));
  await expectFocusOn(page.getByRole("region", { name: `Step ${step} of 8` }));
}

journey("a player builds a character at the party's level", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  // Set before the player comes. The 2 shows up again in the dialog's text, in the choice to
  // build, and at the end in the level of the stored class.
  server.setPartyLevel(campaign, 2);
  const { page } = await startAs(stage, milo);
  await joinTable(stage, page, milo, campaign);
  await press(button(page, "Bring or build your character"));
  await page.getByText("The party is level 2.").waitFor();
  await expectAccessible(page);
  await press(choice(page, "Build one at level 2"));

  await press(choice(page, "Elf"));
  await page.getByRole("status").getByText("Pick a subspecies or lineage.").waitFor();
  await press(page.getByRole("radio", { name: "High" }));

  // Nobody loses that by a key.
  await page.keyboard.press("Escape");
  const question = page.getByRole("alertdialog", {
    name: "Close the character builder without saving?",
  });
  await expectAccessible(page);
  await press(question.getByRole("button", { name: "Cancel" }));
  await question.waitFor({ state: "detached" });
  // Cancel leads back to the very control where Escape was pressed, with the dialog still open
  // behind the question.
  await expectFocusOn(page.getByRole("radio", { name: "High" }));

  await goOn(page, "class", 2);
  await press(choice(page, "Warlock"));
  await press(page.getByRole("radio", { name: "The Lamplighter" }));
  await goOn(page, "background", 3);
  await press(choice(page, "Night Baker"));
  await goOn(page, "ability scores", 4);
  await press(button(page, "Suggest for a warlock"));
  await goOn(page, "skills", 5);
  await press(choice(page, "Arcana"));
  await press(choice(page, "Nature"));
  await goOn(page, "equipment", 6);
  await press(choice(page, "A light crossbow and 20 bolts"));
  await press(choice(page, "A component pouch"));
  await press(choice(page, "A scholar's pack"));
  await tabTo(page.getByRole("combobox", { name: "Choose a simple weapon" }));
  // Tab has shown that the list can be reached; the option itself is set directly, without opening
  // the list.
  await page.getByRole("combobox", { name: "Choose a simple weapon" }).selectOption("dagger");
  await expectAccessible(page);
  await goOn(page, "spells", 7);
  // Each round takes the first spell that can still be picked, then waits until there are as many
  // Remove buttons as picks: in round 3 for the one at index 2. Without that wait, the next round
  // could find the same button before the page has changed.
  for (let count = 1; count <= 5; count++) {
    await press(page.getByRole("button", { name: "Pick", exact: true, disabled: false }).first());
    await page
      .getByRole("button", { name: /^Remove / })
      .nth(count - 1)
      .waitFor();
  }
  await goOn(page, "name and portrait", 8);

  // The picture is made in memory and handed to the file dialog as a buffer, so no file has to lie
  // on the disk.
  const buffer = paint("moth", { width: 120, height: 120 });
  const picture = { name: "wick.png", mimeType: "image/png", buffer };
  await chooseFile(button(page, "Upload a portrait"), picture);
  await tabTo(page.getByRole("textbox", { name: "Name" }));
  await page.keyboard.type("Wick");
  await press(button(page, "Bring them to the table"));

  // The sheet opens once the character has been made. Reading the server's data before that could
  // find nobody there.
  await page.getByRole("dialog", { name: "Wick's sheet" }).waitFor();
  const [wick] = campaign.characters.values();
  // Fields that aren't named here may hold anything. The race has to contain "Elf" and no more,
  // and any text as the file's id shows that the portrait was stored.
  expect(wick).toMatchObject({
    name: "Wick",
    ownerId: milo.id,
    portraitFileId: expect.any(String),
    sheet: { race: expect.stringMatching("Elf"), classes: [{ name: "Warlock", level: 2 }] },
  });
});
