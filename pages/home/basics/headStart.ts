// What the main screen shows first is asked for as soon as somebody is signed in, while its code is
// still on its way. This file is part of the first script: it imports nothing of that screen.
import { nimbro } from "../../foundation/bridge";
import { useConnection } from "../../foundation/connection";

/** The chats wait no longer for the friends who stand above them. */
const WAIT_MAX_MS = 300;

const ASK = {
  chats: () => nimbro.conversations.list(),
  friends: () => nimbro.friends.list(),
  social: () => nimbro.social.get(),
};

type Answers = { [Name in keyof typeof ASK]: ReturnType<(typeof ASK)[Name]> };

let ahead: Partial<Answers> = {};
let missedEvents = false;
let stopListening: (() => void) | undefined;

/** Friends who are free or live come with the chats: later, they would push those down. */
function askTogether(): Answers {
  // The short answers first: the chats would hold them up.
  const [social, friends, chats] = [ASK.social(), ASK.friends(), ASK.chats()];
  const ready = chats.then(() =>
    Promise.race([
      Promise.allSettled([friends, social]),
      new Promise((end) => setTimeout(end, WAIT_MAX_MS)),
    ]),
  );
  return { friends, chats: ready.then(() => chats), social: ready.then(() => social) };
}

/** For every sign-in: what an earlier one left is replaced. */
export function askAhead(): void {
  takeOverEvents();
  const answers = askTogether();
  const { chats } = answers;
  ahead = answers;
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
export function askFor<Name extends keyof Answers>(name: Name): Answers[Name] {
  const early = ahead[name];
  delete ahead[name];
  return early ?? (ASK[name]() as Answers[Name]);
}
