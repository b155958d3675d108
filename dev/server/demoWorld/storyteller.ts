import type { Message } from "../../../bridge/records/Message";
import { paint } from "../media/paint";
import type { Server } from "../server";
import type { Chat } from "../world/chats/chat";
import type { Extras } from "../world/chats/sending";
import { DAY_MS, MINUTE_MS } from "../world/clock";
import type { Person } from "../world/people";

const PHOTO = { width: 720, height: 480 };

/** Plays a chat's past. It is set to a time, and each thing that is done takes a minute. */
export function storyteller(server: Server) {
  let agoMs = 0;

  function next<Result>(act: () => Result): Result {
    agoMs -= MINUTE_MS;
    return server.ago(agoMs, act);
  }

  const say = (who: Person, chat: Chat, body: string, extras?: Extras) =>
    next(() => server.say(who, chat, body, extras));

  return {
    next,
    say,

    minutesAgo(minutes: number): void {
      agoMs = minutes * MINUTE_MS;
    },

    /** At this hour of that day, by the clock of this machine. */
    daysAgo(days: number, hour: number): void {
      agoMs = Date.now() - new Date(Date.now() - days * DAY_MS).setHours(hour, 7);
    },

    talk(chat: Chat, ...lines: [who: Person, body: string][]): void {
      for (const [who, body] of lines) say(who, chat, body);
    },

    showPhotos(who: Person, chat: Chat, body: string, ...names: string[]): Message {
      const attachments = names.map((name) => server.upload(who, chat, name, paint(name, PHOTO)));
      return say(who, chat, body, { attachments });
    },

    react(message: Message, emoji: string, ...people: Person[]): void {
      for (const person of people) server.react(person, message, emoji);
    },
  };
}

/** What each story is told with. */
export interface Telling extends ReturnType<typeof storyteller> {
  server: Server;
  me: Person;
}
