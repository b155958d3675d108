import { flyIn, goHome, nebulaRow, startInConstellation } from "./support/constellation";
import { journey } from "./support/journey";
import { chatRow } from "./support/mainScreen";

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
