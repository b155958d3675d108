// A constellation with a few people and nebulas in it, and the way up there.
import type { Page } from "playwright-core";
import { startAmongFriends } from "./mainScreen";
import type { Stage, StartOptions } from "./stage";
import { button, heading } from "./steps";

/**
 * Wren is signed in, and in "Pond Watch" with Suki, who owns it, and Milo. It has "general" and "sightings"
 * to write in and "Reeds" to talk in. Her chats are those of `startAmongFriends`.
 */
export async function startInConstellation(
  stage: Pick<Stage, "server" | "start">,
  options?: StartOptions,
) {
  const { server } = stage;
  const friends = await startAmongFriends(stage, options);
  const { suki, milo, wren } = friends;
  const pond = server.createConstellation(suki, { name: "Pond Watch", color: "green" });
  const watching = server.addCategory(pond, "Watching");
  const general = server.addNebula(pond, { name: "general" });
  const sightings = server.addNebula(pond, { name: "sightings", categoryId: watching.id });
  const reeds = server.addNebula(pond, {
    name: "Reeds",
    kind: "voice",
    categoryId: watching.id,
  });
  for (const person of [milo, wren]) server.addMember(pond, person);
  return { ...friends, pond, watching, general, sightings, reeds };
}

export const nebulaRow = (page: Page, name: string) =>
  page
    .getByRole("navigation", { name: /nebulas$/ })
    .getByRole("listitem")
    .getByRole("button", { name });

/** In the strip up there: it leads to another constellation. */
export const tile = (page: Page, name: string | RegExp) =>
  page.getByRole("navigation", { name: "Your constellations" }).getByRole("button", { name });

/** The tab that leads up there. */
export const wayUp = (page: Page) =>
  page.getByRole("navigation", { name: "Main" }).getByRole("button", { name: "Constellations" });

/** On the dashboard: it opens one of my constellations. */
export const card = (page: Page, name = "") =>
  page.getByRole("button", { name: new RegExp(`^${name}.*, [\\d,]+ members?, [\\d,]+ online`) });

/** To where one was last. Whoever has been nowhere yet picks the first on the dashboard. */
export async function flyIn(page: Page): Promise<void> {
  await wayUp(page).click();
  const nebulas = page.getByRole("navigation", { name: /nebulas$/ });
  const first = card(page).first();
  await nebulas.or(first).waitFor();
  if (await first.isVisible()) await first.click();
  await nebulas.waitFor();
}

/** To all of them, wherever the tab leads. */
export async function openDashboard(page: Page): Promise<void> {
  await wayUp(page).click();
  const back = button(page, "All your constellations");
  const title = heading(page, "Your constellations");
  await back.or(title).waitFor();
  if (await back.isVisible()) await back.click();
  await title.waitFor();
}

/** Ends the greeting of one that asks nothing of those who join. */
export async function passWelcome(page: Page, name: string): Promise<void> {
  const welcome = page.getByRole("dialog", { name: `Welcome to ${name}` });
  await welcome.getByRole("button", { name: "Open" }).click();
  await welcome.waitFor({ state: "detached" });
}

/** Ends once the way back is flown: until then what both places show stands there twice. */
export async function goHome(page: Page): Promise<void> {
  const back = button(page, "Back to Nimbro home: Chats, Friends and Groups");
  await back.click();
  await back.waitFor({ state: "detached" });
}
