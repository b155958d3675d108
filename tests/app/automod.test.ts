// What a constellation keeps from its members, and how much of the rest reaches one of them.
import { expect } from "vitest";
import { flyIn, goHome, nebulaRow, startInConstellation } from "./support/constellation";
import { openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { notificationsOf, putWindow } from "./support/mainScreen";
import { button, expectFocusOn } from "./support/steps";

journey(
  "a blocked word stays unseen until I restore it, and I am told only what I asked for",
  async (stage) => {
    const { server } = stage;
    const { app, wren, milo, suki, pond, general, sightings } = await startInConstellation(stage);
    const { page } = app;
    // A role with this one permission is enough for the settings below; she doesn't have to own
    // the constellation.
    server.addRole(pond, { name: "Keeper", permissions: ["manageConstellation"] });
    server.setRoles(pond, wren, "Keeper");
    await flyIn(page);
    await nebulaRow(page, "general").click();

    await openSettingsAt(page, "AutoMod");
    await button(page, "+ Add a word").press("Enter");
    await page.keyboard.type("newt soup*");
    await page.keyboard.press("Enter");
    await button(page, "Remove newt soup*").waitFor();
    await page.keyboard.press("Escape");
    await expectFocusOn(button(page, "+ Add a word"));
    // The press that leaves the blank field counts, though the form goes.
    await button(page, "+ Add a word").click();
    // The delay keeps 50 ms between pressing and letting go. In that time the blank form can close
    // and shift what lies below it, and the switch must still take the click.
    await page.getByRole("switch", { name: "Link-spam guard" }).click({ delay: 50 });
    await page.getByRole("switch", { name: "Link-spam guard", checked: true }).waitFor();
    await page.getByLabel("A word or phrase to block").waitFor({ state: "detached" });

    // Both have shown before the server had them.
    const saves = () => server.requestsTo("PUT /constellations/:id/automod");
    // Two saves, one for the word and one for the guard, and both have to be accepted. The
    // messages below wait for this, or they could arrive before the rule applies.
    await expect.poll(() => saves().map(({ status }) => status)).toEqual([200, 200]);

    // Written to slip past a plain comparison: digits stand for letters, the capitals differ, and
    // the "s" at the end is covered by the star in "newt soup*".
    server.say(milo, general.chat, "Who wants N3wt S0ups?");
    server.say(suki, general.chat, "What was that?");
    const log = page.getByRole("list", { name: "Moderation log" });
    await log.getByText('From @milo in #general · blocked word "newt soup*"').waitFor();
    await expectAccessible(page);
    await page.keyboard.press("Escape");
    // Suki's message was sent after the blocked one. Once it shows, the other would have had its
    // turn, so a count of zero means kept back and not merely late.
    await messageRow(page, "What was that?").waitFor();
    expect(await messageRow(page, "Who wants").count()).toBe(0);
    await openSettingsAt(page, "AutoMod");
    // Undo has to put the message into the chat itself, not just mark the entry in the log.
    await log.getByRole("button", { name: "Undo" }).click();
    await log.getByText("Restored by you").waitFor();
    await page.keyboard.press("Escape");
    await messageRow(page, "Who wants").waitFor();

    await button(page, "Manage Pond Watch").click();
    await page.getByRole("menuitem", { name: "Notifications for Pond Watch" }).click();
    const dialog = settingsDialog(page, "Notifications");
    await dialog.getByRole("radio", { name: "All messages" }).focus();
    // Arrow keys both move within a radio group and choose, so no further key is needed.
    await page.keyboard.press("ArrowDown");
    await dialog.getByRole("radio", { name: "Only @mentions", checked: true }).waitFor();
    await button(page, "+ Pick a nebula").press("Enter");
    await dialog.getByLabel("Pick a nebula").selectOption("sightings");
    await dialog.getByLabel("Notify me about sightings").waitFor();
    await expectFocusOn(button(page, "+ Pick a nebula"));
    await expectAccessible(page);
    await button(page, "Done").click();
    // No level was chosen for this nebula: being picked is enough to set it to "all". The server
    // must have it before the messages below are sent.
    await expect.poll(() => pond.members.get(wren)?.levels.get(sightings.id)).toBe("all");

    await goHome(page);
    await putWindow(app, "behind");
    // Three messages against two expected notices. In "general" the mention counts and the plain
    // talk doesn't, while "sightings" has its own level and tells of a message without a mention.
    // The plain one goes first, so it would head the list if it were told.
    server.say(milo, general.chat, "Just talking");
    server.say(milo, general.chat, "@wren, the reeds move");
    server.say(suki, sightings.chat, "A newt, by the reeds");
    await expect
      .poll(() => notificationsOf(app))
      .toEqual([
        "Milo mentioned you: @wren, the reeds move",
        "Suki · #sightings: Pond Watch: A newt, by the reeds",
      ]);
  },
);
