// A fight from the first roll to its end, seen by a game master and by a player in windows of their own.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button } from "./support/steps";
import { gatherTwo, startAtTable, token } from "./support/tabletop";

const rows = (page: Page) => page.getByRole("list", { name: "Turn order" }).getByRole("listitem");
const row = (page: Page, name: string) => rows(page).filter({ hasText: name });

/** Who goes when, as a page shows it. */
const order = (page: Page) =>
  rows(page).evaluateAll((items) =>
    items.map((item) => item.querySelector("[aria-current]")?.textContent),
  );

journey("a fight from the first roll to its end", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  // The ghoul is on the game master's layer, so Milo doesn't see it until it is revealed.
  const campaign = server.makeCampaign(wren, chat, {
    tokens: [
      { name: "Pim", x: 70, y: 70, controlledBy: [milo.id] },
      { name: "Goblin", x: 210, y: 70 },
      { name: "Ghoul", x: 350, y: 70, layer: "gm" },
    ],
  });
  const [hers, his] = await startAtTable(stage, campaign, milo);

  // The ghoul comes out of hiding. The monsters roll at once.
  server.loadDice(12, 5);
  await button(hers, "Roll initiative").click();
  await hers.getByText("Ghoul is hidden.").waitFor();
  // Escape drops the question without rolling, so the 12 and the 5 are still there for the goblin
  // and the ghoul. The focus has to return to the button, because the Enter that follows asks
  // again.
  await hers.keyboard.press("Escape");
  await hers.getByText("Ghoul is hidden.").waitFor({ state: "detached" });
  await hers.keyboard.press("Enter");
  await button(hers, "Reveal and roll").click();
  await token(his, "Ghoul").waitFor();
  await hers.getByText("Waiting for initiative:").waitFor();
  // 17 beats the goblin's 12 and the ghoul's 5, so Pim begins.
  server.loadDice(17);
  await button(his, "Roll d20").click();
  await his.getByText("Your turn · Round 1").waitFor();
  expect(await order(his)).toEqual(["Pim (you)", "Goblin", "Ghoul"]);
  expect(await his.getByText("Roll for initiative!").count()).toBe(0);

  await button(his, "End my turn").click();
  await his.getByText("Round 1 · Goblin's turn").waitFor();
  expect(await button(his, "End my turn").count()).toBe(0);

  // 15 in place of 5 puts the ghoul between Pim's 17 and the goblin's 12.
  await hers.getByLabel("Ghoul's initiative").fill("15");
  await hers.keyboard.press("Enter");
  await expect.poll(() => order(his)).toEqual(["Pim (you)", "Ghoul", "Goblin"]);
  // A place given by hand counts for more than the numbers: the goblin's 12 now stands before
  // Pim's 17.
  await row(hers, "Goblin").dragTo(row(hers, "Pim"));
  await expect.poll(() => order(his)).toEqual(["Goblin", "Pim (you)", "Ghoul"]);
  await row(hers, "Ghoul").hover();
  await button(hers, "Hide Ghoul from players").click();
  // A hidden fighter also leaves the order that the player sees, or its name would give it away.
  await expect.poll(() => order(his)).toEqual(["Goblin", "Pim (you)"]);

  // It is still the goblin's turn, but the goblin now stands before Pim. The next turn is
  // therefore Pim's once more, within round 1.
  await button(hers, "Next turn").first().click();
  await his.getByText("Your turn · Round 1").waitFor();
  await button(hers, "End combat").click();
  // Both pages leave the fight, each with words of its own for the player and for the game master.
  await his.getByText(/^No fight right now\./).waitFor();
  await hers.getByText(/^Roll initiative starts a fight/).waitFor();
});
