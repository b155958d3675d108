import type { Page } from "playwright-core";
import { callJourney } from "./support/calls";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { journey } from "./support/journey";
import { button, menuItem, startAs } from "./support/steps";

const sidebar = (page: Page) => page.getByRole("navigation", { name: "Pond Watch nebulas" });
const category = (page: Page, text: string) =>
  sidebar(page).getByRole("heading", { level: 3 }).getByRole("button", { name: text });

journey(
  "the sidebar tells what I have missed, also from what I have folded away",
  async (stage) => {
    const { server, restart } = stage;
    const { app, suki, sightings } = await startInConstellation(stage);
    await flyIn(app.page);
    server.say(suki, sightings.chat, "Two newts by the reeds");
    await nebulaRow(app.page, "sightings").getByLabel("1 unread").waitFor();
    server.say(suki, sightings.chat, "@wren, are you coming?");
    await nebulaRow(app.page, "sightings").getByLabel("1 mention").waitFor();

    await category(app.page, "Watching").click();
    await category(app.page, "Watching • 1 with news").waitFor();
    await nebulaRow(app.page, "sightings").waitFor({ state: "hidden" });

    const { page } = await restart(app);
    await flyIn(page);
    await category(page, "Watching • 1 with news").waitFor();
    await button(page, "Options for Pond Watch").click();
    await menuItem(page, "Mark everything read").click();
    await category(page, "Watching folded").click();
    await nebulaRow(page, "sightings").click();
    await page.getByText("are you coming?").waitFor();
  },
);

callJourney("two people meet in the voice of a nebula, and see each other there", async (stage) => {
  const { app, suki } = await startInConstellation(stage);
  const { page } = app;
  const { page: hers } = await startAs(stage, suki, { computer: "suki" });
  await Promise.all([flyIn(page), flyIn(hers)]);

  await nebulaRow(hers, "Reeds").dblclick();
  await button(hers, "Leave Reeds").waitFor();
  await nebulaRow(page, "Reeds 1 in voice").dblclick();
  const people = (window: Page) => sidebar(window).getByRole("listitem").getByRole("list");
  await people(hers).getByText("Suki (you)").waitFor();
  await people(page).getByText("Suki", { exact: true }).waitFor();

  const mine = (name: string) => sidebar(page).getByRole("button", { name, exact: true });
  await mine("Mute microphone").click();
  await mine("Unmute microphone").waitFor();
  await nebulaRow(page, "general").click();
  await sidebar(page).getByRole("button", { name: "Voice connected" }).click();
  await nebulaRow(page, "Reeds").and(page.locator("[aria-current=page]")).waitFor();

  await mine("Leave Reeds").click();
  await nebulaRow(hers, "Reeds 1 in voice").waitFor();
  await mine("Mute microphone (join a voice nebula first)").waitFor();
});
