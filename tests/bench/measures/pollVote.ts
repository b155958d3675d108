// Votes in a poll of an open chat with 150 rows: mine and a friend's in turn.
import { setTimeout as sleep } from "node:timers/promises";
import { messageRow } from "../../app/support/conversation";
import { signIn } from "../../app/support/steps";
import { addChatWith, openWithAllRows, ROW, ROWS, startWithProbe } from "../chats";
import { type Measure, repeat } from "../measure";
import { noteRows } from "../redraws";

const REST_MS = 300;

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  const { friend, chat } = addChatWith(bench, "Milo", ROWS);
  const poll = server.startPoll(friend, chat, "Supper?", ["Dumplings", "Pizza"]);
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await openWithAllRows(page, "Milo");
  const choice = messageRow(page, "Supper?").getByRole("radio", { name: /Pizza/ });
  await choice.hover();

  const myVote = () => choice.click();
  const votes = [
    myVote,
    () => server.vote(friend, poll, [0]),
    myVote,
    () => server.vote(friend, poll, [1]),
  ];
  let turn = 0;
  const each = await repeat(async () => {
    await sleep(REST_MS);
    const rows = await page.evaluateHandle(noteRows, ROW);
    await votes[turn++ % votes.length]?.();
    await sleep(REST_MS);
    const count = await rows.evaluate((drawn) => drawn());
    if (count === 0) throw new Error("A vote did not show");
    return count;
  });
  const what = "a vote in a poll, in a chat of 150 rows: rows redrawn";
  return [{ what, unit: "", samples: each((count) => count), budget: { worst: 1 } }];
};
