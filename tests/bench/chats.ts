// What the measures of an open chat share.
import type { Page } from "playwright-core";
import { messageList, messageRows, openChat } from "../app/support/conversation";
import type { Bench } from "./measure";
import { addProbe } from "./probe";

export const ROWS = 150;
export const ROW = "[aria-label=Messages] article";

/** A direct chat with a new friend of that name, who writes every other pair of its lines. */
export function addChatWith({ server, me }: Bench, name: string, lines: number) {
  const friend = server.addPerson({ username: name.toLowerCase(), displayName: name });
  const members = [me, friend];
  return { friend, chat: server.addChat({ members, messages: server.chatter(members, lines) }) };
}

/** 200 friends and 500 chats. Those that are added afterwards lie on top of the list. */
export const addManyChats = ({ server, me }: Bench) =>
  server.addChats(me, server.addFriends(me, 200), 500);

export const startWithProbe = async ({ start }: Bench) =>
  (await start({ before: (_system, blank) => addProbe(blank) })).page;

export const allRowsDrawn = (page: Page) =>
  messageRows(page)
    .nth(ROWS - 1)
    .waitFor({ state: "attached" });

/** Reads an open chat back until it has its 150 rows, and returns to the newest. */
export async function readAllRows(page: Page): Promise<void> {
  await messageList(page).evaluate(async (list, rows) => {
    while (list.querySelectorAll("article").length < rows) {
      list.scrollTop = 0;
      await new Promise(requestAnimationFrame);
    }
    list.scrollTop = list.scrollHeight;
  }, ROWS);
}

export async function openWithAllRows(page: Page, title: string): Promise<void> {
  await openChat(page, title);
  await readAllRows(page);
}

/** In a tab of its own, in front of the app's. */
export async function openEmptyPage(beside: Page, { emptyPage }: Bench): Promise<Page> {
  const tab = await beside.context().newPage();
  await addProbe(tab);
  await tab.goto(emptyPage);
  return tab;
}
