// A game master's first minutes with a campaign, from its name to the first evening, while a player watches.
import type { Page } from "playwright-core";
import { paint } from "../../dev/server/media/paint";
import { callJourney } from "./support/calls";
import { openChat } from "./support/conversation";
import { expectAccessible } from "./support/journey";
import { button, chooseFile, heading, startAs, status } from "./support/steps";
import { expectNote, forgetTables, gatherTwo, map } from "./support/tabletop";

const NAME = "The Drowned Bell";

const picture = (name: string, width: number, height: number) => ({
  name: `${name}.png`,
  mimeType: "image/png",
  buffer: paint(name, { width, height }),
});

const setup = (page: Page) => page.getByRole("dialog", { name: "Campaign setup" });

/** From the list of them, which saves nothing. */
const goToStep = (page: Page, title: string) =>
  page
    .getByRole("navigation", { name: "Setup steps" })
    .getByRole("button", { name: title })
    .click();

callJourney("a game master sets a campaign up while a player watches", async (stage) => {
  const { wren, milo, chat } = gatherTwo(stage);
  const { page: hers } = await startAs(stage, wren, { computer: "wren" });
  const { page: his } = await startAs(stage, milo, { computer: "milo" });
  const isAtHisTable = (part: string) => his.getByText(`Campfire · ${part}`).waitFor();

  await forgetTables(hers);
  await openChat(hers, chat.name ?? "");
  await button(hers, "Start voice call").click();
  await button(his, "Answer").click();
  await button(hers, "Campfire: play a tabletop game together").click();
  await button(hers, "New campaign").click();
  await hers.getByLabel("Campaign name").fill("The Sunken Crypt");
  await button(hers, "Start it").click();
  await button(his, "Join").click();
  await his.getByText("Waiting for the game master to set out a map.").waitFor();

  await hers.getByLabel("Name", { exact: true }).fill(NAME);
  await hers.getByLabel("One line pitch").fill("A bell rings under the lake");
  await chooseFile(button(hers, "+ Banner picture (optional)"), picture("Lake", 640, 360));
  await button(hers, "Change the picture").waitFor();
  await hers.getByRole("radio", { name: "Continuing a campaign" }).check();
  await hers.getByLabel("Sessions played so far").fill("12");
  await hers.getByLabel("Party level").fill("5");
  await hers.getByLabel("The story so far").fill("They drained the harbour, and shouldn't have.");
  await hers.getByLabel("Open quests").fill("Find the ringer\n\nPay the ferryman");
  await expectAccessible(hers);
  await button(hers, "Next: rules and table").click();
  await heading(his, NAME).waitFor();

  await hers.getByRole("radio", { name: "5e, 2024 rules" }).check();
  await hers.getByRole("switch", { name: "Players move only on their turn" }).check();
  await hers.getByRole("radio", { name: "Experience points" }).check();
  await expectAccessible(hers);
  await button(hers, "Next: invite players").click();

  await hers.getByText("bring their character at level 5").waitFor();
  const helps = hers.getByRole("checkbox", { name: /^Co-game master/ });
  await helps.check();
  await isAtHisTable("Game master view");
  await expectAccessible(hers);
  await helps.uncheck();
  await isAtHisTable("Player");
  await button(hers, "Next: first scene").click();

  await chooseFile(
    hers.getByRole("button", { name: "Upload a map picture" }),
    picture("Old bridge", 700, 490),
  );
  await status(hers, "✓ 1 scene ready: Old bridge").waitFor();
  await map(his, "Old bridge").waitFor();
  await expectAccessible(hers);
  await button(hers, "Next: first session").click();

  await hers.getByLabel("Title (optional)").fill("Into the water");
  await hers.getByLabel("Day").pressSequentially("05");
  await expectNote(hers, "That day or time doesn’t look right.", () =>
    button(hers, "Finish setup").click(),
  );
  await hers.getByLabel("Day").fill("2034-05-04");
  await expectAccessible(hers);
  await button(hers, "Finish setup").click();
  await hers.getByRole("dialog", { name: "Campfire tour, step 1 of 6" }).waitFor();
  await button(hers, "Skip the tour").click();

  // Later it holds the campaign's settings, as all that was saved by now.
  await button(hers, "Campaign hub").click();
  await button(hers, "Campaign settings").click();
  await hers.getByRole("radio", { name: "5e, 2024 rules", checked: true }).waitFor();
  await goToStep(hers, "First session");
  await hers.getByText("Already planned: 1 session(s)").waitFor();
  // The map builder takes its place. Afterwards it begins anew.
  await goToStep(hers, "First scene");
  await hers.getByRole("button", { name: /^Build one/ }).click();
  await button(hers, "Back to the table").click();
  await hers.getByRole("region", { name: "Step 2 of 5" }).waitFor();
  await goToStep(hers, "Name and picture");
  await button(hers, "Change the picture").waitFor();
  await hers.getByLabel("One line pitch").fill("Nobody rings it");
  await hers.keyboard.press("Escape");
  await hers.getByRole("alertdialog", { name: "Leave the setup without saving?" }).waitFor();
  await button(hers, "Cancel").click();
  await button(hers, "Next: rules and table").click();
  await hers.getByRole("radio", { name: "Only you" }).check();
  await button(hers, "Next: invite players").click();
  await his.getByRole("combobox", { name: "Who sees your rolls", disabled: true }).waitFor();
  await button(hers, "Close").click();
  await setup(hers).waitFor({ state: "detached" });
});
