// What constellations plan. Each event is announced by a message, and the clock tells its people of it again.
import { randomUUID } from "node:crypto";
import type {
  CommunityEvent,
  Rsvp,
} from "../../../../bridge/records/constellations/CommunityEvent";
import type { Message } from "../../../../bridge/records/Message";
import type { EventValues } from "../../../../pages/constellations/basics/client";
import {
  EVENT_REMINDER_MINUTES,
  eventPhase,
  isClosed,
} from "../../../../pages/constellations/view/events/phase";
import { voiceOf } from "../calls/call";
import { post } from "../chats/sending";
import { iso, MINUTE_MS } from "../clock";
import type { Person } from "../people";
import { perWorld } from "../perWorld";
import { conflict, forbidden, invalid, orNotFound } from "../refusal";
import { pushToAll } from "../sessions";
import type { World } from "../world";
import type { Constellation, KeptNebula } from "./constellation";
import { nebulaFor } from "./nebulas";
import { note } from "./nightWatch/log";
import { checkCan, isAhead, isStaff, maySee } from "./rights";

/**
 * Plans events for constellations, tells people of them and sums them up for each viewer. A kept
 * event holds its plan, its announcement, the answers so far and the alarms set on the world's
 * clock. Planning, changing and cancelling check first, then alter the event, then go through
 * changed, which sets the alarms anew and tells everybody in the nebula's chat. Answers move no
 * times, so they only tell. What somebody sees or finds in their inbox is worked out afresh from
 * the kept event each time.
 */
const TITLE_MAX = 80;
const DESCRIPTION_MAX = 500;
const FACES = 5;

type Plan = Omit<EventValues, "nebulaId">;

/**
 * The plan's fields lie flat in here, which lets changeEvent check and write changes straight over
 * them.
 */
export interface KeptEvent extends Plan, Pick<CommunityEvent, "id" | "cancelledAt"> {
  constellation: Constellation;
  nebula: KeptNebula;
  /**
   * Kept whole, as it may be deleted later. Views then give null for its id.
   */
  announcement: Message;
  host: Person;
  answers: Map<Person, Rsvp>;
  /** Each calls off what waits for its time. */
  alarms: (() => void)[];
}

/**
 * Cancelled events stay in here, marked by cancelledAt.
 */
const planned = perWorld(() => new Set<KeptEvent>());

/** Those that this person may see, the next first. */
export const eventsIn = (world: World, me: Person, constellation: Constellation) =>
  [...planned(world)]
    .filter(({ nebula }) => constellation.nebulas.includes(nebula))
    .filter(({ nebula }) => maySee(constellation, nebula, me))
    .sort((one, other) => (one.startsAt < other.startsAt ? -1 : 1));

/**
 * Searches only what this person may see, so a hidden event gives the same answer as one that
 * doesn't exist.
 */
export const eventIn = (world: World, me: Person, constellation: Constellation, id: string) =>
  orNotFound(
    eventsIn(world, me, constellation).find((event) => event.id === id.toLowerCase()),
    "That event isn't there anymore.",
  );

const whoSaid = ({ answers }: KeptEvent, answer: Rsvp) =>
  [...answers].filter(([, theirs]) => theirs === answer).map(([person]) => person);

const mayManage = ({ host, constellation }: KeptEvent, me: Person) =>
  host === me || isStaff(constellation, me);

/**
 * Made for one viewer: mine and canManage depend on who asks. The counts take in everybody, while
 * faces shows the first few who are going.
 */
export function eventFor(kept: KeptEvent, me: Person): CommunityEvent {
  const { id, title, description, startsAt, endsAt, timeZone, voiceNebulaId, cancelledAt } = kept;
  const { nebula, announcement, host, answers } = kept;
  const going = whoSaid(kept, "going");
  return {
    id,
    nebulaId: nebula.id,
    messageId: announcement.deleted ? null : announcement.id,
    title,
    description,
    startsAt,
    endsAt,
    timeZone,
    voiceNebulaId,
    host: { displayName: host.displayName },
    going: going.length,
    maybe: whoSaid(kept, "maybe").length,
    mine: answers.get(me) ?? null,
    faces: going
      .slice(0, FACES)
      .map(({ id, displayName, avatarVersion }) => ({ id, displayName, avatarVersion })),
    cancelledAt,
    canManage: mayManage(kept, me),
  };
}

/**
 * Undefined when the event has no voice nebula, and also when the one it had is gone from the
 * constellation.
 */
const voiceIn = ({ constellation, voiceNebulaId }: KeptEvent) =>
  constellation.nebulas.find(({ id }) => id === voiceNebulaId);

function tell(world: World, kept: KeptEvent, phase: "changed" | "reminder" | "started"): void {
  const { id: eventId, constellation, nebula, title, answers } = kept;
  const voice = voiceIn(kept);
  const news = {
    constellationId: constellation.id,
    eventId,
    phase,
    title,
    constellationName: constellation.name,
    voiceNebulaId: voice?.id ?? null,
    voiceName: voice?.name ?? "",
    nebulaId: nebula.id,
    conversationId: nebula.chat.id,
    inVoice: voice ? voiceOf(world, voice).userIds.length : 0,
  };
  // Everybody with a seat in the nebula's chat, whether they answered or not.
  const people = [...nebula.chat.seats.keys()];
  // Whoever can't come is left in peace.
  const told = phase === "changed" ? people : people.filter((each) => answers.get(each) !== "no");
  pushToAll(world, told, "constellation:event", news);
}

const remindAt = ({ startsAt }: Plan) =>
  iso(Date.parse(startsAt) - EVENT_REMINDER_MINUTES * MINUTE_MS);

/** Anew whenever it has changed. What lies behind already is told to nobody. */
function setAlarms(world: World, kept: KeptEvent): void {
  // The old ones go first. Otherwise an event moved from six to eight would still be announced as
  // started at six.
  for (const callOff of kept.alarms) callOff();
  const alarms = [
    { at: remindAt(kept), phase: "reminder" },
    { at: kept.startsAt, phase: "started" },
  ] as const;
  // A cancelled event gets none. One that begins sooner than the reminder would be due gets only
  // the alarm for its start.
  kept.alarms = alarms
    .filter(({ at }) => !kept.cancelledAt && isAhead(at))
    .map(({ at, phase }) => world.clock.at(at, () => tell(world, kept, phase)));
}

function changed(world: World, kept: KeptEvent): void {
  setAlarms(world, kept);
  tell(world, kept, "changed");
}

/**
 * Looks at a whole plan, never at changes alone, since the end is measured against the start.
 */
function check(me: Person, constellation: Constellation, plan: Plan): void {
  const { title, description, startsAt, endsAt, voiceNebulaId } = plan;
  // Blanks alone are no title, but they do count towards its length.
  if (!title.trim() || title.length > TITLE_MAX) throw invalid("Give your event a title.");
  if ((description?.length ?? 0) > DESCRIPTION_MAX) throw invalid("Those details are too long.");
  if (Number.isNaN(Date.parse(startsAt))) throw invalid("Pick a day and a time.");
  // Turned round on purpose of the comparison: an end that can't be read gives NaN, which is
  // greater than nothing, and so is refused too. So is an end equal to the start.
  if (endsAt && !(Date.parse(endsAt) > Date.parse(startsAt)))
    throw invalid("It can't end before it starts.");
  // Looked up on behalf of whoever plans, and it has to be a voice nebula.
  if (voiceNebulaId && nebulaFor(constellation, me, voiceNebulaId).kind !== "voice")
    throw invalid("Pick a voice nebula.");
}

/** Whoever plans it announces it. */
export function planEvent(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  given: Pick<Plan, "title" | "startsAt"> & Partial<Plan>,
): KeptEvent {
  const nothing = { description: null, endsAt: null, voiceNebulaId: null, timeZone: null };
  const plan = { ...nothing, ...given };
  // All checks stand before the post below, so that a refused plan leaves no announcement behind.
  checkCan(constellation, me, "events");
  check(me, constellation, plan);
  if (nebula.kind !== "text") throw invalid("Events are announced in text nebulas only.");
  const kept: KeptEvent = {
    id: randomUUID(),
    cancelledAt: null,
    constellation,
    nebula,
    announcement: post(world, me, nebula.chat, { body: `📅 ${plan.title}` }),
    host: me,
    answers: new Map(),
    alarms: [],
    ...plan,
  };
  planned(world).add(kept);
  // Comes after the event is kept, so whoever hears of it and looks can find it.
  changed(world, kept);
  return kept;
}

function checkOpen(kept: KeptEvent): void {
  if (isClosed(eventPhase(kept))) throw conflict("That event is over.");
}

/**
 * Asks who it is before asking whether the event is still open, so a stranger is told of the
 * missing right either way.
 */
function checkOwn(kept: KeptEvent, me: Person): void {
  if (!mayManage(kept, me)) throw forbidden("Only its host or staff can change it.");
  checkOpen(kept);
}

export function changeEvent(
  world: World,
  me: Person,
  kept: KeptEvent,
  changes: Partial<Plan>,
): void {
  checkOwn(kept, me);
  // The changes are laid over what is kept before checking. Moving only the start from six to nine
  // is refused when the end still says eight.
  check(me, kept.constellation, { ...kept, ...changes });
  Object.assign(kept, changes);
  changed(world, kept);
}

export function cancelEvent(world: World, me: Person, kept: KeptEvent): void {
  checkOwn(kept, me);
  // Has to be set before changed runs, as setAlarms reads it to leave out both alarms.
  kept.cancelledAt = world.clock.stamp();
  changed(world, kept);
  const { host: target, constellation, nebula } = kept;
  // Goes into the log only when somebody other than the host calls it off.
  if (target !== me)
    note(world, constellation, { action: "event_cancelled", actor: me, target, nebula });
}

/** Null takes their answer back. */
export function answerEvent(world: World, me: Person, kept: KeptEvent, answer: Rsvp | null): void {
  checkOpen(kept);
  if (answer) kept.answers.set(me, answer);
  else kept.answers.delete(me);
  // Tells without setting alarms again. Those look up the answers when they go off, so a new "no"
  // counts by then.
  tell(world, kept, "changed");
}

/** What waits for somebody in their inbox: once more when it is about to begin, and when it has. */
export const eventNoticesFor = (world: World, me: Person, constellation: Constellation) =>
  eventsIn(world, me, constellation).flatMap((kept) => {
    const { id, host, title, startsAt, nebula, announcement, answers } = kept;
    const phase = eventPhase(kept);
    // The host gets no notice of their own event, and a closed one drops out for all.
    if (isClosed(phase) || host === me) return [];
    // Each phase has its own moment: when it was announced, when the reminder is due, when it
    // starts.
    const times = { upcoming: announcement.createdAt, soon: remindAt(kept), live: startsAt };
    // The key changes with the phase, from "event:id" to "event:id:soon" and "event:id:live", so
    // each phase makes a notice of its own.
    return {
      key: `event:${id}${phase === "upcoming" ? "" : `:${phase}`}`,
      createdAt: times[phase],
      nebula,
      messageId: announcement.deleted ? null : announcement.id,
      event: {
        title,
        startsAt,
        where: voiceIn(kept)?.name ?? null,
        going: whoSaid(kept, "going").length,
        mine: answers.get(me) ?? null,
        started: phase === "live",
      },
    };
  });
