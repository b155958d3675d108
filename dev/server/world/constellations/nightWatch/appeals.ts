// People who are banned ask to come back, and those who may ban answer them.
import { randomUUID } from "node:crypto";
import type {
  AppealItem,
  BanAppeal,
  MyBan,
} from "../../../../../bridge/records/constellations/NightWatch";
import { DAY_MS, iso } from "../../clock";
import { type Person, userOf } from "../../people";
import { perWorld } from "../../perWorld";
import { conflict, forbidden, invalid, orNotFound } from "../../refusal";
import { push } from "../../sessions";
import type { World } from "../../world";
import { type Ban, type Constellation, GONE } from "../constellation";
import { invite } from "../joining";
import { can, checkCan } from "../rights";
import { unban } from "../staff";
import { note, notesOf, tellWatch } from "./log";

/**
 * How long a ban with "later" has to last before the first appeal.
 */
const LATER_MS = 7 * DAY_MS;
/** After a "no". */
const AGAIN_MS = 30 * DAY_MS;

/**
 * A kept appeal without one of these is undecided. The reply is shown to the person who is banned.
 */
interface Decision {
  status: "accepted" | "denied";
  reply: string | null;
  by: Person;
  at: string;
}

/**
 * Once written, only `decision` changes, and it does so on the object itself.
 */
interface KeptAppeal {
  id: string;
  person: Person;
  /**
   * The very object from `constellation.banned`. Appeals are matched to bans by identity, so
   * somebody banned a second time starts afresh: appeals against the earlier ban no longer count.
   */
  ban: Ban;
  body: string;
  createdAt: string;
  decision: Decision | null;
}

/**
 * Each list is replaced as a whole when an appeal comes in, with the newest in front. lastAgainst
 * and the numbers in appealsFor rely on that order.
 */
const piles = perWorld(() => new WeakMap<Constellation, KeptAppeal[]>());

/** The newest first. */
const appealsIn = (world: World, constellation: Constellation): readonly KeptAppeal[] =>
  piles(world).get(constellation) ?? [];

/** Whoever lifts a ban by themselves leaves nothing to decide. */
const openIn = (world: World, constellation: Constellation) =>
  appealsIn(world, constellation).filter(
    ({ decision, person, ban }) => !decision && constellation.banned.get(person) === ban,
  );

/**
 * The first match is the latest appeal against this ban, because new ones go to the front.
 */
const lastAgainst = (world: World, constellation: Constellation, ban: Ban) =>
  appealsIn(world, constellation).find((appeal) => appeal.ban === ban);

const after = (time: string, ms: number) => iso(Date.parse(time) + ms);

/** Null for never. */
function appealFrom({ appeals, createdAt }: Ban, last: KeptAppeal | undefined): string | null {
  // "never" wins over everything else. After a decision the wait counts from that decision, no
  // longer from the ban. With "later", a ban on day 0 can be appealed from day 7; if that appeal
  // is denied on day 10, the next can come from day 40.
  if (appeals === "never") return null;
  if (last?.decision) return after(last.decision.at, AGAIN_MS);
  // An appeal that is still open also ends up here and gets the time for a first one. It is
  // `appeal` that refuses a second while one is open.
  return appeals === "now" ? createdAt : after(createdAt, LATER_MS);
}

export const bansOf = (world: World, me: Person): MyBan[] =>
  [...world.constellations.values()].flatMap((constellation) => {
    // A constellation where the person isn't banned gives an empty list, which flatMap drops.
    const ban = constellation.banned.get(me);
    if (!ban) return [];
    const last = lastAgainst(world, constellation, ban);
    return {
      constellation: { id: constellation.id, name: constellation.name },
      reason: ban.reason,
      createdAt: ban.createdAt,
      appealFrom: appealFrom(ban, last),
      appeal: last
        ? { status: last.decision?.status ?? "open", reply: last.decision?.reply ?? null }
        : null,
    };
  });

export function appeal(world: World, me: Person, constellationId: string, body: string): void {
  const constellation = orNotFound(world.constellations.get(constellationId.toLowerCase()), GONE);
  const ban = orNotFound(constellation.banned.get(me), "You aren't banned there anymore.");
  const last = lastAgainst(world, constellation, ban);
  // Worked out before the checks but used after them: an empty text is refused first, then a
  // second appeal beside an open one, and last one that comes too soon.
  const from = appealFrom(ban, last);
  if (!body.trim()) throw invalid("Write your appeal first.");
  if (last && !last.decision) throw conflict("Your appeal is with the moderators already.");
  const createdAt = world.clock.stamp();
  // Both times are ISO strings and compare as text, which holds while they share one format. An
  // appeal at exactly `from` is let in.
  if (!from || from > createdAt) throw forbidden("You can't appeal this ban now.");
  const written = { id: randomUUID(), person: me, ban, body, decision: null };
  // A new array with the newest in front, so a list that somebody has already read doesn't change
  // under them.
  piles(world).set(constellation, [{ ...written, createdAt }, ...appealsIn(world, constellation)]);
  tellWatch(world, constellation);
}

/** What waits in the queue of those who keep order. */
export const appealItemsFor = (
  world: World,
  me: Person,
  constellation: Constellation,
): AppealItem[] =>
  openIn(world, constellation).map(({ id, createdAt, person, body, ban }) => ({
    id,
    kind: "appeal",
    createdAt,
    target: userOf(person, me),
    nebula: null,
    excerpt: body,
    bannedAt: ban.createdAt,
    banReason: ban.reason,
  }));

/**
 * Which actions in the log count towards each number that moderators see beside an appeal.
 */
const HISTORY = {
  timeouts: ["timed_out"],
  deleted: ["message_deleted"],
  held: ["automod_hidden", "automod_links", "automod_mentions", "automod_raid"],
};

function historyOf(world: World, constellation: Constellation, { person, ban }: KeptAppeal) {
  // Only what was noted strictly before the ban counts. The ban's own consequences, such as
  // messages deleted along with it, stay out.
  const before = notesOf(world, constellation).filter(
    ({ target, createdAt }) => target === person && createdAt < ban.createdAt,
  );
  const count = (actions: string[]) =>
    before.filter(({ action }) => actions.includes(action)).length;
  return {
    timeouts: count(HISTORY.timeouts),
    deleted: count(HISTORY.deleted),
    held: count(HISTORY.held),
  };
}

export function appealsFor(
  world: World,
  me: Person,
  constellation: Constellation,
  status: "open" | "all",
): BanAppeal[] {
  // This comes before anything is read, so nobody without the right to ban gets to see an appeal.
  checkCan(constellation, me, "ban");
  const all = appealsIn(world, constellation);
  const open = openIn(world, constellation);
  return (status === "open" ? open : all).map((appeal) => {
    const { id, person, body, ban, decision } = appeal;
    // Counted among all appeals against the same ban, also when only open ones are asked for. The
    // list is newest first, so of three the one at index 0 gets number 3 and the one at index 2
    // gets number 1.
    const against = all.filter((each) => each.ban === ban);
    // An undecided appeal that isn't open any more belongs to a ban that was lifted or replaced,
    // and it is reported as "accepted" without a reply or a decider.
    return {
      id,
      number: against.length - against.indexOf(appeal),
      user: userOf(person, me),
      body,
      status: decision?.status ?? (open.includes(appeal) ? "open" : "accepted"),
      reply: decision?.reply ?? null,
      decidedBy: decision && userOf(decision.by, me),
      ban: { createdAt: ban.createdAt, by: ban.by && userOf(ban.by, me), reason: ban.reason },
      history: historyOf(world, constellation, appeal),
    };
  });
}

/** Who is let back gets an invite: they come by themselves, if they still want to. */
export function decideAppeal(
  world: World,
  me: Person,
  constellation: Constellation,
  id: string,
  decision: "accept" | "deny",
  reply: string | null = null,
): void {
  checkCan(constellation, me, "ban");
  // Only open appeals are searched, so a second decision on the same one is refused, and so is one
  // on a ban that has been lifted meanwhile.
  const appeal = orNotFound(
    openIn(world, constellation).find((each) => each.id === id.toLowerCase()),
    "Somebody has decided that already.",
  );
  const { person } = appeal;
  const isAccepted = decision === "accept";
  const status = isAccepted ? "accepted" : "denied";
  // Written onto the kept object, so the stored list needs no replacing. From here on openIn
  // leaves the appeal out.
  appeal.decision = { status, reply, by: me, at: world.clock.stamp() };
  if (isAccepted) {
    unban(world, me, constellation, person);
    // The invite comes from the moderator if they may invite, otherwise from the owner. The right
    // to ban doesn't have to include the right to invite.
    const host = can(constellation, me, "invite") ? me : constellation.owner;
    invite(world, host, constellation, person);
  }
  // The log gets "appeal_accepted" or "appeal_denied", whereas the person is sent the bare
  // "accept" or "deny".
  note(world, constellation, { action: `appeal_${status}`, actor: me, target: person });
  push(world, person, "constellation:appeal", { constellationId: constellation.id, decision });
}
