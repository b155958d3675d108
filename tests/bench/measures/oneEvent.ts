// What a single event costs the chat list, among 500 chats and 200 friends.
import { setTimeout as sleep } from "node:timers/promises";
import { chatRow } from "../../app/support/mainScreen";
import { signIn } from "../../app/support/steps";
import { addChatWith, addManyChats, startWithProbe } from "../chats";
import type { Measure } from "../measure";
import { CHAT_LIST_ROW, noteRows } from "../redraws";

/** Longer than a status dot pulses, which draws its row once more. */
const REST_MS = 700;

export const measure: Measure = async (bench) => {
  const { server, me } = bench;
  addManyChats(bench);
  const milo = addChatWith(bench, "Milo", 1);
  const suki = addChatWith(bench, "Suki", 1);
  const page = await startWithProbe(bench);
  await signIn(page, me);
  await chatRow(page, "Suki").waitFor();
  await sleep(REST_MS);

  const events = [milo, suki].flatMap(({ friend, chat }) => [
    () => server.goOnline(friend),
    () => server.type(friend, chat),
    () => server.say(friend, chat, "Up to the top"),
    () => server.goOffline(friend),
  ]);
  const samples: number[] = [];
  for (const send of events) {
    const rows = await page.evaluateHandle(noteRows, CHAT_LIST_ROW);
    send();
    await sleep(REST_MS);
    samples.push(await rows.evaluate((count) => count()));
  }
  if (samples.includes(0)) throw new Error("An event did not show in the list");

  const what = "a message, typing or a presence: rows of the chat list redrawn";
  return [{ what, unit: "", samples, budget: { worst: 1 } }];
};
