// Wren and Milo in their chat, and what they do and see there.
import type { Page } from "playwright-core";
import { actOn } from "./conversation";
import { chatRow } from "./mainScreen";
import type { Stage } from "./stage";
import { menuItem, signIn } from "./steps";

export const PLUS = "Add photos, files, a poll or a game";

/** By its whole title: a group's row names its last writer too. */
export async function switchTo(page: Page, title: string): Promise<void> {
  await chatRow(page, title).getByRole("button").first().click();
  await page.getByRole("textbox", { name: `Message ${title}` }).waitFor();
}

export async function chooseForMessage(page: Page, text: string, choice: string): Promise<void> {
  await actOn(page, text, "More message options");
  await menuItem(page, choice).click();
}

/** Milo has said "Evening!", and then he and Wren so many lines more. */
export function twoFriends({ server }: Pick<Stage, "server">, lines = 0) {
  const wren = server.addPerson({ username: "wren", displayName: "Wren" });
  const milo = server.addPerson({ username: "milo", displayName: "Milo" });
  const members = [wren, milo];
  const chat = server.addChat({
    members,
    messages: [[milo, "Evening!"], ...server.chatter(members, lines)],
  });
  return { wren, milo, chat };
}

/** Each on a computer of their own, with the chat open. */
export async function twoWindows(
  { start }: Pick<Stage, "start">,
  { wren, milo }: ReturnType<typeof twoFriends>,
) {
  const [{ page: hers }, { page: his }] = await Promise.all([start(), start({ computer: "milo" })]);
  await Promise.all([signIn(hers, wren), signIn(his, milo)]);
  await Promise.all([switchTo(hers, "Milo"), switchTo(his, "Wren")]);
  return { hers, his };
}
