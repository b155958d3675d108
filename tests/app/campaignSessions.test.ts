// A game master plans an evening and tells of it afterwards, while the others go on playing.
import type { Page } from "playwright-core";
import { expect } from "vitest";
import { journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { expectNote, gatherTwo, startAtTable } from "./support/tabletop";

const STORY = "It rained, and the lamps went on.\n\n".repeat(60);

async function openSessions(page: Page): Promise<void> {
  await button(page, "Campaign hub").click();
  await page.getByRole("tab", { name: "Sessions" }).click();
}

const session = (page: Page, name: string) =>
  page.getByRole("list", { name: "Sessions" }).getByRole("button", { name });

journey("an evening is planned, written down while others play on, and read", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  const hero = server.addCharacter(campaign, { owner: milo, name: "Oatis" });
  const first = server.addSession(campaign, {
    title: "The lamp",
    recap: STORY,
    recapPostedAt: "2031-03-01T22:00:00.000Z",
  });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  await Promise.all([openSessions(hers), openSessions(his)]);

  // Half a date is none, and is not taken for an empty field.
  await button(hers, "+ New session").click();
  await session(hers, "Session 2").click();
  const title = hers.getByRole("textbox", { name: "Session title" });
  const when = hers.getByLabel("When").filter({ visible: true });
  await when.pressSequentially("12");
  await title.fill("Into the crypt");
  await expectNote(hers, "That day or time doesn’t look right.", () => title.press("Enter"));
  await when.fill("2031-03-14T19:00");
  await title.press("Enter");
  await session(his, "Session 2 · Into the crypt Fri, Mar 14 7:00 PM").click();

  // Whatever happens at the table, and whatever else she reads, her words stay.
  const recap = hers.getByRole("textbox", { name: "Recap" });
  await button(hers, "Edit").click();
  await expectFocusOn(recap);
  await recap.fill(`${STORY}There was a frog.`);
  server.answerSession(milo, first.id, "yes");
  server.hurt(campaign, hero, 3);
  server.changeSession(wren, first.id, { title: "The first lamp" });
  await session(hers, "Session 1 · The first lamp").click();
  await session(hers, "Session 2 · Into the crypt Not saved").click();
  await button(hers, "Draft from the session").click();
  await expect.poll(() => recap.inputValue()).toMatch(/There was a frog\.\n\nA quiet evening/);
  await button(hers, "Post for players").click();
  await expectFocusOn(button(hers, "Edit"));
  await his.getByText("There was a frog.").waitFor();

  // The long story above it closes, and what he has opened stays in sight.
  const lamp = session(his, "Session 1 · The first lamp");
  await lamp.click();
  await expect.poll(async () => (await lamp.boundingBox())?.y).toBeGreaterThan(0);
});
