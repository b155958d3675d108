import { expect } from "vitest";
import {
  card,
  nebulaRow,
  openDashboard,
  passWelcome,
  startInConstellation,
  wayUp,
} from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, heading, menuItem, signIn, signOut, status } from "./support/steps";
import { waitForLateAnswers } from "./support/waits";

journey("I put my constellations in order, and find new ones", async (stage) => {
  const { server } = stage;
  const { app, suki, milo, wren, general } = await startInConstellation(stage);
  const { page } = app;
  await waitForLateAnswers(app);
  server.createConstellation(wren, { name: "Moth Club", type: "study" });
  const kites = server.createConstellation(milo, { name: "Kite Club", type: "sports" });
  const ink = server.createConstellation(milo, { name: "Inkwell", type: "art", tags: ["ink"] });
  server.addNebula(ink, { name: "drawings" });
  server.invite(milo, kites, wren);
  server.say(suki, general.chat, `@${wren.username}, the newts!`);

  await openDashboard(page);
  const mine = page.getByRole("list", { name: "Your constellations" }).getByRole("listitem");
  const names = () => mine.getByRole("heading").allTextContents();
  await button(page, "Pond Watch, 3 members, 1 online, @you").waitFor();
  await page.getByText("Suki mentioned you in general").waitFor();
  await expectAccessible(page);

  // By mouse, and back by the keys.
  await card(page, "Moth Club").dragTo(card(page, "Pond Watch"));
  await expect.poll(names).toEqual(["Moth Club", "Pond Watch"]);
  await card(page, "Moth Club").focus();
  await page.keyboard.press("Alt+Shift+ArrowRight");
  await expect.poll(names).toEqual(["Pond Watch", "Moth Club"]);
  await expectFocusOn(card(page, "Moth Club"));

  await card(page, "Pond Watch").click({ button: "right" });
  await menuItem(page, "Mark as read").click();
  await button(page, "Pond Watch, 3 members, 1 online").waitFor();
  await card(page, "Pond Watch").click({ button: "right" });
  await menuItem(page, "Pin to sidebar").click();
  await card(page, "Pond Watch").click({ button: "right" });
  await menuItem(page, "Unpin from sidebar").waitFor();
  await page.keyboard.press("Escape");

  // A refusal is told, and the invite stays.
  const mend = server.answer("POST /constellations/invites/:id/dismiss", 500);
  await page.getByRole("main").getByRole("button", { name: "Decline" }).click();
  await status(page, "went wrong").waitFor();
  mend();
  await page.getByRole("main").getByRole("button", { name: "Decline" }).click();
  await heading(page, "Invites").waitFor({ state: "detached" });

  await page.getByRole("group", { name: "Popular tags" }).getByText("#ink").click();
  await expectFocusOn(button(page, "#ink ✕"));
  await button(page, "Join").click();
  await nebulaRow(page, "drawings").waitFor();
  await passWelcome(page, "Inkwell");

  await button(page, "All your constellations").click();
  await expect.poll(names).toEqual(["Pond Watch", "Moth Club", "Inkwell"]);
  // The first Escape is for the words.
  const search = page.getByRole("textbox", { name: "Find a constellation" });
  await search.fill("newts");
  await page.getByText("None of yours match “newts”.").waitFor();
  await page.keyboard.press("Escape");
  await expect.poll(() => search.inputValue()).toBe("");
  await page.keyboard.press("Escape");
  await expectFocusOn(wayUp(page));
  await signOut(page);
  await signIn(page, suki);
  await openDashboard(page);
  await expect.poll(names).toEqual(["Pond Watch"]);
});
