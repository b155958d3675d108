// Between two evenings: who comes to the next one, and how far everybody is by then.
import type { Page } from "playwright-core";
import { localInputValue } from "../../pages/foundation/time/inputs";
import { DAY_MS } from "../../pages/foundation/time/zones";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";
import { expectNote, gatherTwo, startAtTable } from "./support/tabletop";

const inDays = (days: number) => new Date(Date.now() + days * DAY_MS);
const line = (page: Page, list: string, text: string) =>
  page.getByRole("list", { name: list }).getByRole("listitem").filter({ hasText: text });

journey("an evening is planned, and the party rises for it", async (stage) => {
  const { server } = stage;
  const { wren, milo, chat } = gatherTwo(stage);
  const campaign = server.makeCampaign(wren, chat);
  server.addCharacter(campaign, {
    name: "Bramble",
    owner: milo,
    sheet: { classes: [{ name: "Fighter", level: 1, hitDie: 10 }], hp: { max: 12 } },
  });
  server.addSession(campaign, { title: "Tea with the ghoul", startsAt: inDays(9).toISOString() });
  const [hers, his] = await startAtTable(stage, campaign, milo);
  for (const page of [hers, his]) await button(page, "Campaign hub").click();
  await hers.keyboard.press("Tab");
  await expectFocusOn(button(hers, "Campaign settings"));

  await button(his, "Yes").click();
  await button(hers, "Maybe").click();
  for (const page of [hers, his]) await line(page, "Who's coming", "Bramble · yes").waitFor();
  await line(hers, "Who's coming", "You · maybe").waitFor();
  await line(his, "Who's coming", "wren · maybe").waitFor();
  await expectAccessible(his);

  await button(hers, "Plan another session").click();
  await expectFocusOn(hers.getByLabel("When"));
  await hers.getByLabel("When").fill(localInputValue(inDays(3)));
  await hers.keyboard.press("Enter");
  await expectFocusOn(button(hers, "Plan another session"));
  for (const page of [hers, his]) await page.getByText(/ · Session 2$/).waitFor();
  await line(his, "Who's coming", "Bramble · not yet").waitFor();

  await expectNote(hers, "The party reached level 2. Everyone can level up from the hub.", () =>
    button(hers, "Level up the party").click(),
  );
  await button(his, "Level up Bramble").click();
  await button(his, "Finish level 2").click();
  for (const page of [hers, his]) await line(page, "The party", "Bramble · 2").waitFor();
  await button(his, "Level up Bramble").waitFor({ state: "detached" });

  await button(his, "Back to the table").click();
  await expectFocusOn(button(his, "Campaign hub"));
  await button(hers, "Campaign settings").click();
  await hers.getByRole("dialog", { name: "Campaign setup" }).waitFor();
});
