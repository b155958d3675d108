// Streams and videos of other sites, announced in a nebula.
import { expect } from "vitest";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { openSettingsAt } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn } from "./support/steps";

journey(
  "a channel that I follow is announced where I want it, until I let it go",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, pond } = await startInConstellation(stage);
    const { page } = app;
    server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation"] });
    server.addRole(pond, { name: "Newt fan", mentionable: true });
    server.setRoles(pond, wren, "Keeper");
    await flyIn(page);
    await openSettingsAt(page, "Live alerts");
    await page.getByText("No channels yet.").waitFor();

    // All by the keyboard: a slip first, then the name alone.
    await button(page, "+ Add a channel").press("Enter");
    await expectFocusOn(page.getByLabel("Twitch channel"));
    await page.keyboard.type("x");
    await page.keyboard.press("Enter");
    await page.getByRole("alert").getByText("Couldn't find that channel.").waitFor();
    await expectAccessible(page);
    await page.getByLabel("Post in").selectOption("#sightings");
    await page.getByLabel("Ping").selectOption("@Newt fan");
    await page.getByLabel("Twitch channel").fill("https://www.twitch.tv/NewtCam");
    await page.keyboard.press("Enter");
    await expectFocusOn(button(page, "+ Add a channel"));
    const channel = page.getByRole("list", { name: "Channels" }).getByRole("listitem");
    await channel.getByText("pings @Newt fan").waitFor();

    await button(page, "Set up Members' streams").click();
    await button(page, "Turn on").click();
    await page.getByText("On · in #general · no ping").waitFor();
    await expectAccessible(page);
    await page.keyboard.press("Escape");

    server.announceStream("twitch", "newtcam", { title: "Two newts, one reed", viewers: 3 });
    await nebulaRow(page, "sightings").click();
    const alert = messageRow(page, "NewtCam is live: Two newts, one reed");
    await alert.getByRole("button", { name: "Watch together in Reeds" }).waitFor();
    expect(await alert.getByText("https://").count()).toBe(0);
    server.linkAccount(milo, "kick");
    server.changeLiveAlerts(milo, "kick", { postInConstellations: true });
    server.goLiveOn(milo, { source: "kick", title: "Frogs after dark" });
    await nebulaRow(page, "general").click();
    await messageRow(page, "milo is live: Frogs after dark").waitFor();

    await openSettingsAt(page, "Live alerts");
    await channel.getByText("last alert 1 min ago").waitFor();
    await button(page, "Remove NewtCam on Twitch").press("Enter");
    await button(page, "Remove").press("Enter");
    await page.getByText("No channels yet.").waitFor();
    await page.keyboard.press("Tab");
    await expectFocusOn(page.getByRole("link", { name: "YouTube Terms" }));
  },
);
