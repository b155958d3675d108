/*
 * Lets the demo's people react to whoever signs up. A sign-up puts the newcomer on a shared map
 * and sets timers for a follow, friendships and requests. The rest runs on events: each person
 * listens as themselves, accepts requests and, where they have the words for it, greets a new
 * friend once and answers a first direct message once. All delays pass through doLater, which
 * drops a Refusal.
 */
import { isRecord } from "../../../bridge/checks";
import type { Server } from "../server";
import type { Person } from "../world/people";
import { doLater } from "./doLater";
import { playCello } from "./pastimes";
import type { People } from "./people";

interface Manner {
  /** What they write by themselves, as soon as they are friends. */
  hello?: string;
  /** What they answer the first time. */
  answer: string;
}

const MANNERS: { [Name in keyof People]?: Manner } = {
  suki: {
    hello: "You're here! The fireflies and I have been waiting. Write back and we start to glow ✨",
    answer: "There it is, our first little light. I'm off to the pond, more tonight 🌙",
  },
  priya: {
    hello: "Perfect timing, there's still cake 🎂",
    answer: "Saving you the corner piece. It has the most icing",
  },
  milo: {
    hello: "Welcome! There is bread. There is always bread 🍞",
    answer: "Timer's ringing, back in a loaf",
  },
  juniper: {
    hello: "A new hero enters. Roll for snacks 🎲",
    answer: "Bold. I shall remember that on Thursday",
  },
  theo: { answer: "One more lantern, then I'm all yours" },
  kofi: { answer: "Walking and typing! Call me later?" },
  ines: { answer: "I'm live just now, come and listen 🎻" },
};

/** Somebody who makes an account in the demo soon has company, and friends as they ask for them. */
export function welcomeNewcomers(server: Server, people: People): void {
  // Kept by id, since that is how a message names its sender. Messages among the demo's own people
  // find nobody here and are passed over.
  const newcomers = new Map<string, Person>();

  const soon = (seconds: number, act: () => void) => doLater(server, seconds, act);

  // The chat is read and typing shows after 1.5 seconds, and the words follow 2.5 seconds later, 4
  // seconds in all.
  function write(who: Person, to: Person, body: string): void {
    soon(1.5, () => {
      const chat = server.directChat(who, to);
      server.read(who, chat);
      server.type(who, chat);
      soon(2.5, () => server.say(who, chat, body));
    });
  }

  function live(who: Person, { hello, answer }: Partial<Manner>): void {
    const greeted = new Set<Person>();
    const answered = new Set<Person>();

    function meet(newcomer: Person): void {
      if (newcomer.asked.has(who)) soon(2, () => server.acceptFriendship(who, newcomer));
      // Every change of friends runs this for each newcomer again, and the set keeps the greeting
      // to one. It is filled before write, whose 4 seconds leave room for another such event.
      if (!hello || !newcomer.friends.has(who) || greeted.has(newcomer)) return;
      greeted.add(newcomer);
      write(who, newcomer, hello);
    }

    function hear(message: unknown): void {
      // Anything but a record gives an undefined sender, which becomes the text "undefined" and
      // matches no newcomer.
      const { senderId, conversationId } = isRecord(message) ? message : {};
      const newcomer = newcomers.get(String(senderId));
      if (!newcomer?.friends.has(who) || !answer || answered.has(newcomer)) return;
      // Only a message in the chat between the two counts, so one said in a group doesn't use up
      // the answer.
      if (server.directChat(who, newcomer).id !== conversationId) return;
      answered.add(newcomer);
      write(who, newcomer, answer);
    }

    server.listenAs(who, (event, payload) => {
      if (event === "friends:changed") for (const each of newcomers.values()) meet(each);
      if (event === "message:new" && isRecord(payload)) hear(payload.message);
    });
  }

  const manners = new Map<string, Manner>(Object.entries(MANNERS));
  for (const [name, who] of Object.entries(people)) live(who, manners.get(name) ?? {});

  server.onSignUp((newcomer) => {
    const { suki, priya, theo, kofi, ines, milo, juniper } = people;
    newcomers.set(newcomer.id, newcomer);
    soon(7, () => server.followLink(suki, newcomer));
    soon(13, () => {
      // Before they are friends, so that it is no ping among all the rest.
      server.startHang(kofi);
      server.befriend(newcomer, theo, kofi, ines, priya);
      playCello(server, ines);
    });
    // These two ask and wait. Their greeting comes once the newcomer has accepted, because meet
    // checks the friendship first.
    for (const who of [milo, juniper]) soon(20, () => server.askFriendship(who, newcomer));
  });
}
