// Back and forth between two chats that were open before: each opening takes the other one down too.
import { chatRow } from "../../app/support/mainScreen";
import { signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  openEmptyPage,
  openWithAllRows,
  ROWS,
  startWithProbe,
} from "../chats";
import { click, openFull } from "../firstFrame";
import { type Measure, repeat } from "../measure";

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  const chats = ["Milo", "Suki"].map((name) => addChatWith(bench, name, ROWS));
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);
  // Loads both chats ahead, so that the runs below find them in memory. Suki is opened last, and
  // so the first run, which takes Milo, is a real change of chats.
  for (const { friend } of chats) await openWithAllRows(page, friend.displayName);

  let turn = 0;
  const each = await repeat(async () => {
    // Turns 0, 1, 2 give Milo, Suki, Milo. The remainder stays within the array, which the cast
    // tells the type checker.
    const { friend, chat } = chats[turn++ % chats.length] as (typeof chats)[number];
    return openFull(page, chatRow(page, friend.displayName), chat);
  });

  const tab = await openEmptyPage(page, bench);
  // Gives each click on the bare page something to paint, for a figure to compare with.
  await tab.evaluate(() => addEventListener("click", () => document.body.append("Opened ")));
  const empty = await repeat(() => click(tab, tab.locator("h1")));

  return [
    {
      what: "opening a chat with 150 messages that is in memory",
      unit: "ms",
      samples: each((time) => time),
      empty: empty(({ time }) => time),
      budget: { median: 40, p95: 60 },
    },
  ];
};
