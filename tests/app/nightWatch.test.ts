import type { Page } from "playwright-core";
import { expect } from "vitest";
import { DAY_MS, iso } from "../../dev/server/world/clock";
import { flyIn, nebulaRow, startInConstellation } from "./support/constellation";
import { settingsDialog } from "./support/constellationSettings";
import { messageRow } from "./support/conversation";
import { expectAccessible, journey } from "./support/journey";
import { button, expectFocusOn, menuItem } from "./support/steps";

const watch = (page: Page) => settingsDialog(page, "Night watch");

journey(
  "a raid of 600 is sent away but for who was caught in it, and a report has its consequences",
  async (stage) => {
    const { server } = stage;
    const { app, pond, general, suki, milo, wren } = await startInConstellation(stage);
    const { page } = app;
    server.addRole(pond, { name: "Keeper", permissions: ["deleteMessages", "timeoutKick", "ban"] });
    server.setRoles(pond, wren, "Keeper");
    server.changeConstellation(pond, { visibility: "public" });
    await flyIn(page);
    await nebulaRow(page, "general").click();

    // Most of the accounts are old enough not to count.
    const crowd = server.addPeople(599);
    for (const person of crowd.slice(0, 584)) person.joinedAt = iso(Date.now() - 400 * DAY_MS);
    const tansy = server.addPerson({ username: "tansy", joinedAt: iso(Date.now() - 900 * DAY_MS) });
    for (const person of [tansy, ...crowd]) server.joinConstellation(person, pond.id);
    expect(() =>
      server.joinConstellation(server.addPerson({ username: "late" }), pond.id),
    ).toThrow();
    server.say(tansy, general.chat, "Hello! Suki said I could count newts");
    for (const person of crowd.slice(0, 30)) server.say(person, general.chat, "Free newts");

    await button(page, "Manage Pond Watch").click();
    await page.getByRole("menuitem", { name: /^Night watch · 3\d/ }).click();
    await watch(page).getByText("Joins paused: possible raid").waitFor();
    const card = (text: string) => watch(page).getByRole("listitem").filter({ hasText: text });
    await card("Suki said").getByRole("button", { name: "Let it through" }).click();
    await watch(page).getByText("599 people who joined").waitFor();
    await button(page, "Review joiners").press("Enter");
    await button(page, "Kick all 599").waitFor();
    await expectAccessible(page);
    await button(page, "Kick all 599").press("Enter");
    await watch(page).getByText("Nothing waiting.").waitFor();
    expect([...pond.members.keys()]).toEqual([suki, milo, wren, tansy]);

    await page.keyboard.press("Escape");
    await messageRow(page, "Suki said").waitFor();
    server.say(tansy, general.chat, "Four so far");
    await messageRow(page, "Four so far").waitFor();

    // Not everybody is glad of her.
    const insult = server.say(milo, general.chat, "Newts are a waste of a pond");
    server.report(tansy, { messageId: insult.id, reason: "harassment" });
    await button(page, "Manage Pond Watch").click();
    await menuItem(page, "Night watch · 1").click();
    await card("Report: harassment").getByText("Reported by Tansy · @milo in #general").waitFor();
    await card("Report: harassment").getByRole("button", { name: "Assign to me" }).click();
    await card("Report: harassment").getByText("Assigned: Wren").waitFor();
    await button(page, "Delete + time out 1 h").press("Enter");
    await watch(page).getByText("Nothing waiting.").waitFor();
    await expectFocusOn(watch(page).getByRole("tabpanel"));
    expect(insult.deleted).toBe(true);
    expect(() => server.say(milo, general.chat, "Hey")).toThrow("can't send messages");
  },
);
