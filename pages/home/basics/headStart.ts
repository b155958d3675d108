// The two lists are asked for as soon as somebody is signed in, while the main screen's code is
// still on its way. This file is part of the first script: it imports nothing of that screen.
import { nimbro } from "../../foundation/bridge";
import { useConnection } from "../../foundation/connection";

const LISTS = { chats: () => nimbro.conversations.list(), friends: () => nimbro.friends.list() };

type Answers = { [List in keyof typeof LISTS]: ReturnType<(typeof LISTS)[List]> };

let ahead: Partial<Answers> = {};
let missedEvents = false;
let stopListening: (() => void) | undefined;

/** For every sign-in: what an earlier one left is replaced. */
export function askAhead(): void {
  takeOverEvents();
  const chats = LISTS.chats();
  ahead = { chats, friends: LISTS.friends() };
  // The host ends a refused session without a word, and no main screen is there yet to read the answer.
  void chats.then((answer) => {
    if (chats !== ahead.chats || answer.ok || answer.error !== "unauthorized") return;
    useConnection.setState({ expired: true });
  });
  stopListening = nimbro.onEvent(() => {
    missedEvents = true;
  });
}

/** The screen listens from now on. Says whether events came that the early answers may lack. */
export function takeOverEvents(): boolean {
  const missed = missedEvents;
  missedEvents = false;
  stopListening?.();
  return missed;
}

/** The first time, the answer that was asked for ahead. */
export function askForList<List extends keyof Answers>(list: List): Answers[List] {
  const early = ahead[list];
  delete ahead[list];
  return early ?? (LISTS[list]() as Answers[List]);
}
