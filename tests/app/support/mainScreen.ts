// A main screen with a few people and chats on it, and ways to look at it.
import type { Page } from "playwright-core";
import type { RunningApp } from "./launch";
import type { Stage, StartOptions } from "./stage";
import { menuItem, startAs } from "./steps";

/** Wren is signed in. She has a chat with Milo, one with Suki, and a group with both; all is read. */
export async function startAmongFriends(
  stage: Pick<Stage, "server" | "start">,
  options?: StartOptions,
) {
  const { server } = stage;
  const wren = server.addPerson({ username: "wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  const suki = server.addPerson({ username: "suki", displayName: "Suki" });
  const withMilo = server.addChat({ members: [wren, milo], messages: [[milo, "Bread is out"]] });
  const withSuki = server.addChat({ members: [wren, suki], messages: [[suki, "See you at six"]] });
  const hikers = server.addChat({ members: [milo, suki, wren], name: "Hikers" });

  const app = await startAs(stage, wren, options);
  await chatRow(app.page, "Hikers").waitFor();
  return { app, wren, milo, suki, withMilo, withSuki, hikers };
}

export const chatRows = (page: Page, list: "Chats" | "Pinned chats" = "Chats") =>
  page.getByRole("list", { name: list, exact: true }).getByRole("listitem");

export const chatRow = (page: Page, title: string, list?: "Pinned chats") =>
  chatRows(page, list).filter({ has: page.getByText(title, { exact: true }) });

export const chatHeading = (page: Page, title: string) =>
  page.getByRole("main").getByRole("heading", { level: 1, name: title });

/** Opens the menu of a chat's row, and chooses one entry after the other. */
export async function chooseFor(row: ReturnType<typeof chatRow>, ...entries: string[]) {
  await row.click({ button: "right" });
  for (const entry of entries) await menuItem(row.page(), entry).click();
}

/** Ends when the page knows of it. */
export async function putWindow({ page, system }: RunningApp, where: "in front" | "behind") {
  const focused = where === "in front";
  await (focused ? system.focusWindow() : system.blurWindow());
  await page.waitForFunction((focused) => document.hasFocus() === focused, focused);
}

export const badgeCount = async ({ system }: RunningApp) => (await system.badge()).count;

export const notificationsOf = async ({ system }: RunningApp) =>
  (await system.notifications()).map(({ title, body }) => `${title}: ${body}`);
