// How people come into a constellation by themselves: from the directory, by an invite or a link, or
// after they have asked.
import { randomUUID } from "node:crypto";
import { post, record, tellPosted } from "../chats/sending";
import { type Person, userOf } from "../people";
import { perWorld } from "../perWorld";
import { forbidden, notFound, orNotFound } from "../refusal";
import { push, pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, GONE, markOf, peopleIn, tellChanged } from "./constellation";
import { happened } from "./happenings";
import { tellInbox } from "./inbox";
import { addMember } from "./members";
import { askToWait } from "./nightWatch/automod";
import { note } from "./nightWatch/log";
import { checkOpen } from "./nightWatch/pause";
import { countJoiner } from "./nightWatch/raid";
import { awaitAnswers } from "./onboarding";
import { can, checkCan, isAhead, mayPost } from "./rights";
import { awaitWelcome } from "./welcome";

/**
 * Keeps a world's open invites and links in two maps and decides who gets into a constellation.
 * Joining by id, an approved request and a link all end in `letIn`, which makes its checks first
 * and then runs the steps around `addMember`. Requests are kept on the constellation itself, and
 * `addMember` removes them. Links are tested against their limits whenever they are looked up, so
 * a spent one just stops being found, while its entry stays in the map.
 */
interface Invite {
  id: string;
  constellation: Constellation;
  by: Person;
  to: Person;
}

interface Link {
  id: string;
  code: string;
  constellation: Constellation;
  by: Person;
  /** How many people it has let in, and how many it may. */
  uses: number;
  /**
   * Null sets no limit, here as for `expiresAt`.
   */
  maxUses: number | null;
  expiresAt: string | null;
}

const doors = perWorld(() => ({
  /** Those that nobody has answered yet, by their ids. */
  invites: new Map<string, Invite>(),
  /** By their codes. */
  links: new Map<string, Link>(),
}));

/** By a line in the first nebula where they may write. */
function tellOfJoiner(world: World, constellation: Constellation, person: Person): void {
  // First goes by the order of the array, not by `position`. Without a text nebula where they may
  // write, nothing is posted.
  const first = constellation.nebulas.find(
    (nebula) => nebula.kind === "text" && mayPost(constellation, nebula, person),
  );
  const event = { type: "cxJoined", name: constellation.name } as const;
  // Also of those who have to wait until they may write.
  if (first?.chat.seats.has(person))
    tellPosted(world, first.chat, record(world, person, first.chat, { event }));
}

/**
 * A member passes through without any effect. The refusals come before the first change, so who is
 * turned away keeps their invites and their request.
 */
function letIn(world: World, constellation: Constellation, person: Person): void {
  if (constellation.members.has(person)) return;
  if (constellation.banned.has(person)) throw forbidden("You can't join this constellation.");
  checkOpen(world, constellation);
  const { invites } = doors(world);
  // Several people may have invited them to the same constellation, and all those invites go at
  // once. Invites to other constellations stay.
  for (const { id, to, ...invite } of [...invites.values()])
    if (to === person && invite.constellation === constellation) invites.delete(id);
  if (constellation.welcome.screen) awaitWelcome(world, constellation, person);
  awaitAnswers(world, constellation, person);
  // No roles are named, so they start without any. This also hands out the seats, which
  // `tellOfJoiner` checks, so the line about them has to come later.
  addMember(world, constellation, person);
  countJoiner(world, constellation, person);
  askToWait(world, constellation, person);
  if (constellation.welcome.joinLines) tellOfJoiner(world, constellation, person);
  happened(world, constellation, { action: "joined", target: person });
}

const moderatorsOf = (constellation: Constellation) =>
  [...constellation.members.keys()].filter((each) => can(constellation, each, "approveRequests"));

/** Where members have to be approved, it stays at a request, but for who was invited. */
export function joinConstellation(
  world: World,
  me: Person,
  id: string,
  words: string | null = null,
): { requested?: true } {
  const constellation = world.constellations.get(id.toLowerCase());
  // For an unknown id `constellation` is undefined, which no invite matches, so this is false
  // then.
  const isInvited = [...doors(world).invites.values()].some(
    (invite) => invite.to === me && invite.constellation === constellation,
  );
  const isIn = constellation?.members.has(me);
  // An outsider gets the same answer for an invite-only constellation as for an id that doesn't
  // exist, so the refusal doesn't give it away.
  if (!constellation || (constellation.visibility === "invite" && !isIn && !isInvited))
    throw notFound(GONE);
  if (constellation.visibility !== "approval" || isIn || isInvited) {
    letIn(world, constellation, me);
    return {};
  }
  // This way doesn't go through `letIn`, so the ban has to be checked here too.
  if (constellation.banned.has(me)) throw forbidden("You can't join this constellation.");
  // Keyed by person: asking again replaces the words and the time, and doesn't add a second
  // request.
  constellation.requests.set(me, { note: words, at: world.clock.stamp() });
  tellChanged(world, constellation);
  tellInbox(world, moderatorsOf(constellation));
  return { requested: true };
}

/**
 * In the order in which they first asked, as a repeated request keeps its place in the map.
 */
export function requestsFor(me: Person, constellation: Constellation) {
  checkCan(constellation, me, "approveRequests");
  return [...constellation.requests].map(([person, { note }]) => ({
    user: userOf(person, me),
    note,
  }));
}

/** By somebody who may let people in. */
export function answerRequest(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
  isWelcome: boolean,
): void {
  checkCan(constellation, me, "approveRequests");
  const { requests } = constellation;
  // It may have gone because another moderator was quicker, or because they came in by an invite
  // or a link meanwhile.
  if (!requests.has(person)) throw notFound("That request isn't there anymore.");
  // Where nobody may come in now, they go on asking.
  if (isWelcome) letIn(world, constellation, person);
  // `addMember` drops the request of who is let in, so this matters above all when the answer is
  // no.
  requests.delete(person);
  tellChanged(world, constellation);
  const action = isWelcome ? "request_approved" : "request_denied";
  note(world, constellation, { action, actor: me, target: person });
  tellInbox(world, moderatorsOf(constellation));
}

/**
 * Makes a new invite at each call, without looking for an earlier one. `inviteFriends` sorts those
 * people out before it calls this.
 */
export function invite(world: World, me: Person, constellation: Constellation, to: Person): string {
  checkCan(constellation, me, "invite");
  const made = { id: randomUUID(), constellation, by: me, to };
  doors(world).invites.set(made.id, made);
  push(world, to, "constellation:invited", { invite: inviteFor(made) });
  push(world, to, "constellations:changed");
  return made.id;
}

/** Gives how many of them are asked by that: not those who are in it, or have been asked before. */
export function inviteFriends(
  world: World,
  me: Person,
  constellation: Constellation,
  userIds: string[],
): number {
  checkCan(constellation, me, "invite");
  // Whoever asked them counts, not just `me`.
  const asked = new Set(
    [...doors(world).invites.values()]
      .filter((each) => each.constellation === constellation)
      .map(({ to }) => to),
  );
  // Starts from the friends, so ids of strangers fall away silently and a repeated id counts once.
  // Of five ids with one stranger, one member and one who has been asked, two are invited and the
  // result is 2.
  const friends = [...me.friends.keys()].filter(({ id }) => userIds.includes(id));
  const { members, banned } = constellation;
  const others = friends.filter((each) => ![members, banned, asked].some((some) => some.has(each)));
  for (const friend of others) invite(world, me, constellation, friend);
  return others.length;
}

/**
 * The count is taken anew at each reading, and `by` is described for the one who was invited.
 */
const inviteFor = ({ id, constellation, by, to }: Invite) => ({
  id,
  constellation: { ...markOf(constellation), memberCount: peopleIn(constellation).length },
  by: userOf(by, to),
});

export const invitesFor = (world: World, me: Person) =>
  [...doors(world).invites.values()].filter(({ to }) => to === me).map(inviteFor);

export function dismissInvite(world: World, me: Person, id: string): void {
  const { invites } = doors(world);
  // Somebody else's invite is answered like one that doesn't exist.
  if (orNotFound(invites.get(id)).to !== me) throw notFound();
  invites.delete(id);
}

export function addLink(
  world: World,
  me: Person,
  constellation: Constellation,
  given: Partial<Pick<Link, "code" | "uses" | "maxUses" | "expiresAt">> = {},
): Link {
  checkCan(constellation, me, "invite");
  const id = randomUUID();
  const usual = { code: id.slice(0, 8), uses: 0, maxUses: null, expiresAt: null };
  // The order matters: `given` replaces the usual values, but never the id, the constellation or
  // the maker.
  const link = { ...usual, ...given, id, constellation, by: me };
  doors(world).links.set(link.code, link);
  return link;
}

/** Gives its code. */
export const makeInviteLink = (...link: Parameters<typeof addLink>): string =>
  addLink(...link).code;

/**
 * Both limits must hold. With `maxUses` 3 it works at 0, 1 and 2 uses, and no longer at 3.
 */
const works = ({ uses, maxUses, expiresAt }: Link) =>
  (maxUses === null || uses < maxUses) && (expiresAt === null || isAhead(expiresAt));

/** As those see it who may invite people. */
export const linkOf = ({ constellation: _, by, ...link }: Link, me: Person) => ({
  ...link,
  createdBy: userOf(by, me),
});

/** Those that work, the newest first. */
export function linksTo(world: World, me: Person, constellation: Constellation): Link[] {
  checkCan(constellation, me, "invite");
  // A map keeps the order in which links were added, so reversing it puts the newest first.
  return [...doors(world).links.values()]
    .filter((link) => link.constellation === constellation && works(link))
    .reverse();
}

export function revokeLink(world: World, me: Person, constellation: Constellation, id: string) {
  // Searches only links that still work, so a spent or expired one is reported as off already.
  const link = linksTo(world, me, constellation).find((each) => each.id === id);
  doors(world).links.delete(orNotFound(link, "That link is off already.").code);
}

/** It has ended: nothing leads there anymore. */
export function closeDoors(world: World, constellation: Constellation): void {
  // Has to be read before the loop, where `doors` names one of the maps and no longer the
  // function.
  const { invites, links } = doors(world);
  for (const doors of [invites, links])
    for (const [key, door] of [...doors])
      if (door.constellation === constellation) doors.delete(key);
}

function linkFor(world: World, code: string): Link {
  const link = doors(world).links.get(code);
  return orNotFound(
    link && works(link) ? link : null,
    "This invite has expired or doesn't work any more.",
  );
}

/**
 * Looking at a link doesn't count as a use.
 */
export function linkPreview(world: World, me: Person, code: string) {
  const { constellation, by, expiresAt } = linkFor(world, code);
  return { constellation, by: userOf(by, me), expiresAt };
}

/**
 * `letIn` doesn't ask about visibility, so a working link also leads past approval and into
 * invite-only constellations.
 */
export function joinByLink(world: World, me: Person, code: string): Constellation {
  const link = linkFor(world, code);
  const { constellation } = link;
  if (!constellation.members.has(me)) {
    letIn(world, constellation, me);
    // Counted only after `letIn` has succeeded: a refusal costs no use, and neither does a member
    // who follows the link again.
    link.uses++;
  }
  return constellation;
}

/** So many have come, or it is so many years old. */
export function celebrateMilestone(
  world: World,
  constellation: Constellation,
  reached: { members: number } | { years: number },
): void {
  // Fails with a not-found refusal where there is no text nebula, before anything is posted.
  const first = orNotFound(constellation.nebulas.find(({ kind }) => kind === "text"));
  const event = { type: "cxMilestone", name: constellation.name, ...reached } as const;
  post(world, constellation.owner, first.chat, { event });
  pushToAll(world, constellation.members.keys(), "constellations:changed");
}
