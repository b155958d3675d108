// Wren and Milo in their chat, and what they do and see there.
import type { Page } from "playwright-core";
import { actOn, openChat } from "./conversation";
import type { Stage } from "./stage";
import { menuItem, startAs } from "./steps";

export const PLUS = "Add photos, files, a poll or a game";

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
  stage: Pick<Stage, "start">,
  { wren, milo }: ReturnType<typeof twoFriends>,
) {
  const [{ page: hers }, { page: his, system: hisSystem }] = await Promise.all([
    startAs(stage, wren),
    startAs(stage, milo, { computer: "milo" }),
  ]);
  await Promise.all([openChat(hers, "Milo"), openChat(his, "Wren")]);
  return { hers, his, hisSystem };
}
