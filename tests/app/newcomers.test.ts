// What meets people who are new in a constellation.
import { expect } from "vitest";
import { goHome, nebulaRow, openDashboard, startInConstellation } from "./support/constellation";
import { expectAccessible, journey } from "./support/journey";
import { button, heading, menuItem } from "./support/steps";

journey("whoever joins agrees to the rules and picks what they play", async (stage) => {
  const { server } = stage;
  const { app, suki } = await startInConstellation(stage);
  const { page } = app;
  const club = server.createConstellation(suki, {
    name: "Moth Club",
    description: "Say hello in #arrivals",
    rules: ["No lamps without a moth"],
  });
  server.addNebula(club, { name: "arrivals" });
  const counter = server.addRole(club, { name: "Counter", selfAssign: true });
  server.addNebula(club, { name: "numbers", visibility: "roles", roleIds: [counter.id] });

  const enter = async () => {
    await openDashboard(page);
    await button(page, "Join").click();
  };
  const welcome = page.getByRole("dialog", { name: "Welcome to Moth Club" });
  await enter();
  await heading(page, "Welcome to Moth Club, Wren!").waitFor();
  await welcome.getByText("Suki (your friend) is here").waitFor();
  await expectAccessible(page);
  await button(page, "Next").click();
  await page.getByRole("checkbox", { name: "I agree to the house rules" }).check();
  await button(page, "Continue").click();
  await button(page, "Counter").click();
  await welcome.getByText("You'll see: numbers").waitFor();
  await expectAccessible(page);
  await button(page, "Open").click();
  await welcome.waitFor({ state: "detached" });
  await nebulaRow(page, "numbers").waitFor();

  await button(page, "Options for Moth Club").click();
  await menuItem(page, "Your roles").click();
  await button(page, "Counter").click();
  await button(page, "Save").click();
  await nebulaRow(page, "numbers").waitFor({ state: "detached" });
  expect(await page.getByRole("dialog").count()).toBe(0);
  await goHome(page);
});
