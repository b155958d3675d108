// A sentence, typed key by key: into the composer of a chat of 150 rows, and into a bare text box.
import { messageBox } from "../../app/support/conversation";
import { signIn } from "../../app/support/steps";
import {
  addChatWith,
  addManyChats,
  openEmptyPage,
  openWithAllRows,
  ROWS,
  startWithProbe,
} from "../chats";
import type { Measure } from "../measure";
import { typeInto } from "../typing";

export const measure: Measure = async (bench) => {
  addManyChats(bench);
  addChatWith(bench, "Milo", ROWS);
  const page = await startWithProbe(bench);
  await signIn(page, bench.me);
  await openWithAllRows(page, "Milo");
  const samples = await typeInto(messageBox(page));

  const tab = await openEmptyPage(page, bench);
  await tab.evaluate(() => document.body.append(document.createElement("textarea")));
  return [
    {
      what: "a key press in a chat of 150 rows, to the end of the next frame",
      unit: "ms",
      samples,
      empty: await typeInto(tab.getByRole("textbox")),
      budget: { median: 8, p95: 12 },
    },
  ];
};
