import { expect } from "vitest";
import {
  card,
  flyIn,
  goHome,
  nebulaRow,
  startInConstellation,
  wayUp,
} from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { chatHeading, chatRow } from "./support/mainScreen";
import { button, expectFocusOn, signIn, signOut, status } from "./support/steps";
import { waitForLateAnswers } from "./support/waits";

journey("I fly into a constellation, read and write there, and come home", async (stage) => {
  const { server } = stage;
  const { app, suki, general, sightings, withMilo, milo } = await startInConstellation(stage);
  const { page } = app;
  server.say(suki, general.chat, "The newts are awake");
  await flyIn(page);
  await page.getByText("The newts are awake").waitFor();
  await page.getByRole("textbox", { name: /Message/ }).fill("On my way");
  await page.keyboard.press("Enter");
  await page.getByText("On my way").waitFor();
  await nebulaRow(page, "sightings").click();
  server.say(suki, sightings.chat, "Three by the reeds");
  await page.getByText("Three by the reeds").waitFor();
  await goHome(page);
  server.say(milo, withMilo, "Welcome back");
  await chatRow(page, "Milo").getByLabel("1 unread").waitFor();
});

journey("I fly in, am put out again, and the next person finds nothing of it", async (stage) => {
  const { server } = stage;
  const { app, pond, suki, milo, wren, general } = await startInConstellation(stage);
  const { page } = app;
  const tab = wayUp(page);
  const load = `GET /constellations/${pond.id}` as const;
  await waitForLateAnswers(app);

  const repair = server.answer(load, 409, {
    error: "moving",
    message: "The pond is being moved.",
  });
  const refusal = server.hold(load);
  await tab.click();
  await card(page, "Pond Watch").click();
  await status(page, "Flying in…").waitFor();
  refusal.release();
  await status(page, "The pond is being moved.").waitFor();
  await expectAccessible(page);
  repair();
  await button(page, "Try again").click();
  await nebulaRow(page, "sightings").click();

  await goHome(page);
  await expectFocusOn(tab);
  await chatRow(page, "Milo").waitFor();
  const news = server.hold(load);
  await flyIn(page);
  await expect(nebulaRow(page, "sightings").getAttribute("aria-current")).resolves.toBe("page");
  news.release();
  await page.keyboard.press("Control+K");
  await page.keyboard.type("Milo");
  await page.keyboard.press("Enter");
  await expectFocusOn(page.getByRole("textbox", { name: "Message Milo" }));
  await chatHeading(page, "Milo").waitFor();

  await flyIn(page);
  server.dropMember(pond, wren, "banned", "Too many frogs");
  await status(page, "You were banned from that constellation. Reason: “Too many frogs”").waitFor();
  expect(await card(page).count()).toBe(0);
  await goHome(page);

  server.say(suki, general.chat, "Quiet at last");
  await signOut(page);
  await signIn(page, milo);
  const first = server.hold(load);
  await tab.click();
  await card(page, "Pond Watch").click();
  await status(page, "Flying in…").waitFor();
  first.release();
  await page.getByText("Quiet at last").waitFor();
});
