// The evenings of a campaign: when they are, who comes, and what is told of them.
import { randomUUID } from "node:crypto";
import type { Coming, GameSession } from "../../../../../bridge/records/tabletop/Hub";
import { DAY_MS, iso, MINUTE_MS } from "../../clock";
import type { Person } from "../../people";
import type { World } from "../../world";
import { type Campaign, checkRuns, findIn, tellAll } from "../campaign";
import { draftOf, noStats } from "./evening";
import { findKept, keptOf, tellOfHub } from "./kept";
import { addQuest } from "./writings";

/**
 * Plans the sessions of a campaign, collects answers to them, reminds the table and publishes
 * recaps. Sessions are kept objects that are changed in place, and the reminders rely on that:
 * each looks at its session again when its time comes. What was played before the campaign came
 * here is held as one special session, numbered 0 and marked with before.
 */
export type NewSession = Partial<Omit<GameSession, "id" | "rsvps">>;

/** How long before a session everybody at the table is reminded, and in which words. */
const REMINDERS: readonly [ms: number, words: string][] = [
  [DAY_MS, "The next session is tomorrow."],
  [30 * MINUTE_MS, "The session starts in half an hour."],
];

/** As long as it still begins then. */
function remind(world: World, campaign: Campaign, session: GameSession): void {
  const { startsAt } = session;
  // Without a start there is nothing to remind of.
  for (const [ms, text] of startsAt ? REMINDERS : []) {
    const time = Date.parse(startsAt ?? "") - ms;
    // A session planned two hours ahead gets only the half-hour reminder, as the time for the
    // other has passed.
    if (time < Date.now()) continue;
    world.clock.at(iso(time), () => {
      // Reminders are not cancelled when a session is moved or removed. The old one still fires,
      // finds another start or no such session in the list, and stays silent.
      if (session.startsAt === startsAt && keptOf(campaign).sessions.includes(session))
        tellAll(world, campaign, "campfire:notice", () => ({ text }));
    });
  }
}

/** It counts on from those that were played before. */
export function addSession(world: World, campaign: Campaign, given: NewSession = {}): GameSession {
  const { sessions, progress } = keptOf(campaign);
  const numbers = sessions.map(({ number }) => number);
  // One more than the highest number so far: with 5 played before and none here it is 6, with
  // sessions 6 and 8 it is 9. What is given may replace the defaults, as number 0 does for the
  // story so far, but answers start empty regardless.
  const session: GameSession = {
    id: randomUUID(),
    number: Math.max(progress.sessionsBefore, ...numbers) + 1,
    title: "",
    startsAt: null,
    before: false,
    recap: "",
    recapPostedAt: null,
    stats: noStats(),
    ...given,
    rsvps: [],
  };
  sessions.push(session);
  remind(world, campaign, session);
  tellOfHub(world, campaign);
  return session;
}

export function planSession(
  world: World,
  me: Person,
  campaign: Campaign,
  given: Pick<NewSession, "title" | "startsAt">,
): void {
  checkRuns(campaign, me);
  addSession(world, campaign, given);
}

export function changeSession(
  world: World,
  me: Person,
  id: string,
  { post, ...changes }: Pick<NewSession, "title" | "startsAt" | "recap"> & { post?: boolean },
): void {
  const [campaign, session] = findKept(world, me, "sessions", id);
  // Must come before remind, which reads the new start from the session itself.
  Object.assign(session, changes);
  // Until this is set, hubFor shows players an empty recap. Posting again renews the stamp.
  if (post) session.recapPostedAt = world.clock.stamp();
  if (changes.startsAt) remind(world, campaign, session);
  tellOfHub(world, campaign);
}

export const draftRecap = (world: World, me: Person, id: string): { draft: string } => ({
  draft: draftOf(findKept(world, me, "sessions", id)[1]),
});

/** Each member has one answer. */
export function answerSession(world: World, me: Person, id: string, answer: Coming): void {
  // Uses findIn rather than findKept, which is for game masters, because players answer too.
  const [campaign, session] = findIn(world, me, "That session isn't there anymore.", (each) =>
    keptOf(each).sessions.find((planned) => planned.id === id.toLowerCase()),
  );
  const others = session.rsvps.filter(({ userId }) => userId !== me.id);
  // A changed answer replaces the earlier one and moves to the end of the list.
  session.rsvps = [...others, { userId: me.id, answer }];
  tellOfHub(world, campaign);
}

interface Before {
  sessionsBefore: number;
  level: number;
  story?: string;
  quests: string[];
}

/** The campaign has begun elsewhere. What is told again replaces the story, and adds to the quests. */
export function continueCampaign(
  world: World,
  me: Person,
  campaign: Campaign,
  { sessionsBefore, level, story, quests }: Before,
): void {
  checkRuns(campaign, me);
  const kept = keptOf(campaign);
  kept.progress = { level, sessionsBefore };
  // A second call finds the session made by the first, so there is one story at most to replace.
  // Its number 0 doesn't disturb the count, which goes on from sessionsBefore.
  const before =
    kept.sessions.find((session) => session.before) ??
    addSession(world, campaign, { before: true, number: 0 });
  // Stamped at once, so players can read it without a separate posting. Without a story, an
  // earlier one stays.
  if (story) Object.assign(before, { recap: story, recapPostedAt: world.clock.stamp() });
  for (const title of quests) addQuest(campaign, { title });
  tellOfHub(world, campaign);
}
