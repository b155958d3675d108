// An open constellation: the ways on from it, and how much of it reaches me.
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation, tile } from "./support/constellation";
import { type Journey, journey } from "./support/journey";
import { notificationsOf, putWindow } from "./support/mainScreen";
import { button, heading, menuItem, startAs, status } from "./support/steps";
import { holdNext } from "./support/waits";

/** Wren is in a second one as well, and looks at "general" of the first. */
async function startBetweenTwo(stage: Journey) {
  const scene = await startInConstellation(stage);
  const { server } = stage;
  const walks = server.createConstellation(scene.suki, { name: "Night Walks", accent: "mint" });
  const paths = server.addNebula(walks, { name: "paths" });
  server.addMember(walks, scene.wren);
  const { page } = scene.app;
  await flyIn(page);
  await heading(page, "general").waitFor();
  return { ...scene, page, paths };
}

journey("tiles and keys lead on, and to where there is news", async (stage) => {
  const { server } = stage;
  const { page, suki, general, sightings, paths } = await startBetweenTwo(stage);
  await page.getByRole("textbox", { name: /Message/ }).fill("Anybody up?");
  await page.keyboard.press("Enter");
  await page.getByText("Anybody up?").waitFor();
  // In an empty message box the arrow alone would edit what was written last.
  for (const [key, name] of [
    ["Alt+ArrowUp", "Reeds"],
    ["Alt+ArrowUp", "sightings"],
    ["Alt+ArrowDown", "Reeds"],
    ["Alt+ArrowDown", "general"],
  ] as const) {
    await page.keyboard.press(key);
    await heading(page, name).waitFor();
  }

  server.say(suki, paths.chat, "The mill path is dry");
  await tile(page, "Night Walks, new messages").click();
  await page.getByText("The mill path is dry").waitFor();
  await tile(page, /^Night Walks \(open\)/).waitFor();
  server.say(suki, general.chat, "@wren I am");
  await tile(page, "Pond Watch, 1 mention").click();
  await heading(page, "general").waitFor();
  server.say(suki, sightings.chat, "Three by the reeds");
  // Of what is new, the count comes a moment later.
  await expect
    .poll(async () => {
      await page.keyboard.press("Alt+Shift+ArrowUp");
      return page.getByText("Three by the reeds").isVisible();
    })
    .toBe(true);
});

journey("what I mute in one window is quiet in the other", async (stage) => {
  const { page, wren } = await startBetweenTwo(stage);
  const { page: elsewhere } = await startAs(stage, wren, { computer: "laptop" });
  await flyIn(elsewhere);

  await nebulaRow(page, "sightings").click({ button: "right" });
  await menuItem(page, "For 1 hour").click();
  await nebulaRow(elsewhere, "sightings")
    .getByLabel(/^Muted until/)
    .waitFor();
  await nebulaRow(elsewhere, "sightings").click({ button: "right" });
  await menuItem(elsewhere, "Unmute").click();
  await nebulaRow(page, "sightings")
    .getByLabel(/^Muted until/)
    .waitFor({ state: "detached" });

  await button(page, "Notifications: All messages").click();
  await page.getByRole("menuitemradio", { name: "Nothing" }).click();
  await button(elsewhere, "Notifications: Nothing").click();
  await elsewhere.getByRole("menuitemradio", { name: /^Use Pond Watch’s setting/ }).click();
  await button(page, "Notifications: All messages").waitFor();
});

journey(
  "I leave the constellation that I was asked about, wherever I am by then",
  async (stage) => {
    const { server } = stage;
    const { app, page, suki, paths } = await startBetweenTwo(stage);
    const question = page.getByRole("alertdialog", { name: "Leave Pond Watch?" });
    const ask = async () => {
      await button(page, "Options for Pond Watch").click();
      await menuItem(page, "Leave Pond Watch").click();
      await question.waitFor();
    };
    const followNews = async (text: string) => {
      await putWindow(app, "behind");
      server.say(suki, paths.chat, text);
      await expect
        .poll(() => notificationsOf(app))
        .toEqual([`Suki · #paths: Night Walks: ${text}`]);
      await app.system.pressNotification("Suki · #paths");
      await page.getByText(text).waitFor();
    };

    await ask();
    await followNews("The mill path is dry");
    await question.waitFor({ state: "detached" });

    await tile(page, /^Pond Watch/).click();
    await ask();
    const leaving = server.hold("POST /constellations/:id/leave");
    await button(page, "Leave").click();
    await leaving.arrived;
    await followNews("Bring a lamp");
    await holdNext(page, "toast");
    leaving.release();
    await status(page, "You left Pond Watch.").waitFor();
    await tile(page, /^Pond Watch/).waitFor({ state: "detached" });
    await heading(page, "paths").waitFor();
  },
);
