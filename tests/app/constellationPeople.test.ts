import type { Page } from "playwright-core";
import { expect } from "vitest";
import { flyIn } from "./support/constellation";
import { openPage, openSettingsAt, settingsDialog } from "./support/constellationSettings";
import { expectAccessible, journey } from "./support/journey";
import { startAmongFriends } from "./support/mainScreen";
import { button, expectFocusOn, heading } from "./support/steps";

const member = (page: Page, name: string) =>
  settingsDialog(page, "Members").getByRole("article", { name, exact: true });
const roleRow = (page: Page, name: string) =>
  page.getByRole("list", { name: "Roles, highest first" }).getByRole("button", { name });
const roleNames = (page: Page) =>
  page.getByRole("list", { name: "Roles, highest first" }).getByRole("button").allTextContents();

journey(
  "an owner makes a role, sees to who comes and goes, and hands it all over",
  async (stage) => {
    const { server } = stage;
    const { app, suki, milo, wren } = await startAmongFriends(stage);
    const { page } = app;
    const [noor, rex] = [
      server.addPerson({ username: "noor", displayName: "Noor" }),
      server.addPerson({ username: "rex", displayName: "Rex" }),
    ];
    const club = server.createConstellation(wren, { name: "Moth Club", visibility: "approval" });
    server.addRole(club, { name: "Night owl" });
    server.addNebula(club, { name: "lamp" });
    server.addMember(club, [suki, milo]);
    server.dropMember(club, rex, "banned", "Brought a candle");
    await flyIn(page);

    await openSettingsAt(page, "Roles");
    await button(page, "Create role").click();
    await roleRow(page, "New role").click();
    await page.getByLabel("Role name").fill("Lamp keeper");
    // The press that leaves the field still counts for what it meets.
    await page.getByRole("checkbox", { name: "Time out and kick members" }).click();
    await heading(page, "What Lamp keepers can do").waitFor();
    await page
      .getByRole("checkbox", { name: "Time out and kick members", checked: true })
      .waitFor();
    await button(page, "Violet").press("Enter");
    await page.getByRole("button", { name: "Violet", pressed: true }).waitFor();
    await expectFocusOn(button(page, "Violet"));
    await roleRow(page, "Lamp keeper").press("Alt+Shift+ArrowUp");
    await expect
      .poll(() => roleNames(page))
      .toEqual(["Owner1", "Lamp keeper0", "Night owl0", "Member3"]);
    await expectFocusOn(roleRow(page, "Lamp keeper"));
    await roleRow(page, "Night owl").dragTo(roleRow(page, "Lamp keeper"));
    await expect
      .poll(() => roleNames(page))
      .toEqual(["Owner1", "Night owl0", "Lamp keeper0", "Member3"]);
    await roleRow(page, "Night owl").click();
    // A name that was typed just before goes with it.
    await page.getByLabel("Role name").fill("Day owl");
    await button(page, "Delete this role").click();
    await heading(page, "What the Owner can do").waitFor();
    await page.getByRole("button", { name: "Create role", disabled: false }).waitFor();
    expect(await page.getByRole("alert").allTextContents()).toEqual([]);
    await expectAccessible(page);

    await openPage(page, "Members");
    server.joinConstellation(noor, club.id, "I bring my own lamp");
    await heading(page, "Asking to join · 1").waitFor();
    await expectAccessible(page);
    await button(page, "Let in").click();
    await member(page, "Noor").waitFor();
    await heading(page, "Asking to join · 1").waitFor({ state: "detached" });

    await member(page, "Suki").getByRole("button", { name: "Roles" }).press("Enter");
    const picker = page.getByRole("dialog", { name: "Roles for Suki" });
    await picker.getByRole("checkbox", { name: "Lamp keeper" }).press("Space");
    await picker.getByRole("checkbox", { name: "Lamp keeper", checked: true }).waitFor();
    await expectFocusOn(picker.getByRole("checkbox"));
    await expectAccessible(page);
    await page.keyboard.press("Escape");
    await member(page, "Suki").getByText("Lamp keeper · joined").waitFor();

    await button(page, "Unban").click();
    await heading(page, "Banned · 1").waitFor({ state: "detached" });

    await member(page, "Milo").getByRole("button", { name: "Make Owner" }).click();
    const question = page.getByRole("alertdialog", { name: "Transfer ownership" });
    await question.getByRole("button", { name: "Transfer ownership" }).click();
    await question.waitFor({ state: "detached" });
    await member(page, "Milo").getByText("Owner · joined").waitFor();
    await member(page, "Wren").getByText("Admin · joined").waitFor();

    await member(page, "Noor").getByRole("button", { name: "Kick" }).press("Enter");
    await member(page, "Noor").waitFor({ state: "detached" });
    // Not on a button: a second Enter sends nobody else away.
    await expectFocusOn(member(page, "Suki"));
    await page.getByLabel("Find someone").fill("@mil");
    await expect.poll(() => settingsDialog(page, "Members").getByRole("article").count()).toBe(1);
  },
);
