// How people come into a constellation by themselves: from the directory, by an invite or a link, or
// after they have asked.
import { randomUUID } from "node:crypto";
import { post, record, tellPosted } from "../chats/sending";
import type { Person } from "../people";
import { userOf } from "../people";
import { perWorld } from "../perWorld";
import { forbidden, notFound, orNotFound } from "../refusal";
import { push, pushToAll } from "../sessions";
import type { World } from "../world";
import { type Constellation, GONE, markOf, tellChanged } from "./constellation";
import { tellInbox } from "./inbox";
import { addMember } from "./members";
import { note } from "./nightWatch/log";
import { checkOpen } from "./nightWatch/pause";
import { countJoiner } from "./nightWatch/raid";
import { can, checkCan, mayPost } from "./rights";
import { awaitWelcome } from "./welcome";

interface Invite {
  id: string;
  constellation: Constellation;
  by: Person;
  to: Person;
}

interface Link {
  constellation: Constellation;
  by: Person;
  expiresAt: string | null;
}

const doors = perWorld(() => ({
  /** Those that nobody has answered yet, by their ids. */
  invites: new Map<string, Invite>(),
  /** By their codes. */
  links: new Map<string, Link>(),
}));

/** A line in the first nebula where they may write tells the others. */
function letIn(world: World, constellation: Constellation, person: Person): void {
  if (constellation.members.has(person)) return;
  if (constellation.banned.has(person)) throw forbidden("You can't join this constellation.");
  checkOpen(world, constellation);
  const { invites } = doors(world);
  for (const { id, to, ...invite } of [...invites.values()])
    if (to === person && invite.constellation === constellation) invites.delete(id);
  awaitWelcome(world, constellation, person);
  addMember(world, constellation, person);
  countJoiner(world, constellation, person);
  const first = constellation.nebulas.find(
    (nebula) => nebula.kind === "text" && mayPost(constellation, nebula, person),
  );
  const event = { type: "cxJoined", name: constellation.name } as const;
  // Also of those who have to wait until they may write.
  if (first?.chat.seats.has(person))
    tellPosted(world, first.chat, record(world, person, first.chat, { event }));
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
  const isInvited = [...doors(world).invites.values()].some(
    (invite) => invite.to === me && invite.constellation === constellation,
  );
  const isIn = constellation?.members.has(me);
  if (!constellation || (constellation.visibility === "invite" && !isIn && !isInvited))
    throw notFound(GONE);
  if (constellation.visibility !== "approval" || isIn || isInvited) {
    letIn(world, constellation, me);
    return {};
  }
  if (constellation.banned.has(me)) throw forbidden("You can't join this constellation.");
  constellation.requests.set(me, { note: words, at: world.clock.stamp() });
  tellChanged(world, constellation);
  tellInbox(world, moderatorsOf(constellation));
  return { requested: true };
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
  if (!requests.has(person)) throw notFound("That request isn't there anymore.");
  // Where nobody may come in now, they go on asking.
  if (isWelcome) letIn(world, constellation, person);
  requests.delete(person);
  tellChanged(world, constellation);
  const action = isWelcome ? "request_approved" : "request_denied";
  note(world, constellation, { action, actor: me, target: person });
  tellInbox(world, moderatorsOf(constellation));
}

export function invite(world: World, me: Person, constellation: Constellation, to: Person): string {
  checkCan(constellation, me, "invite");
  const made = { id: randomUUID(), constellation, by: me, to };
  doors(world).invites.set(made.id, made);
  push(world, to, "constellation:invited", { invite: inviteFor(made) });
  push(world, to, "constellations:changed");
  return made.id;
}

const inviteFor = ({ id, constellation, by, to }: Invite) => ({
  id,
  constellation: { ...markOf(constellation), memberCount: constellation.members.size },
  by: userOf(by, to),
});

export const invitesFor = (world: World, me: Person) =>
  [...doors(world).invites.values()].filter(({ to }) => to === me).map(inviteFor);

export function dismissInvite(world: World, me: Person, id: string): void {
  const { invites } = doors(world);
  if (orNotFound(invites.get(id)).to !== me) throw notFound();
  invites.delete(id);
}

/** Gives its code. */
export function makeInviteLink(
  world: World,
  me: Person,
  constellation: Constellation,
  { code = randomUUID().slice(0, 8), expiresAt = null as string | null } = {},
): string {
  checkCan(constellation, me, "invite");
  doors(world).links.set(code, { constellation, by: me, expiresAt });
  return code;
}

function linkFor(world: World, code: string): Link {
  const link = doors(world).links.get(code);
  const isOver = !!link?.expiresAt && Date.parse(link.expiresAt) <= Date.now();
  return orNotFound(isOver ? null : link, "This invite has expired or doesn't work any more.");
}

export function linkPreview(world: World, me: Person, code: string) {
  const { constellation, by, expiresAt } = linkFor(world, code);
  return { constellation, by: userOf(by, me), expiresAt };
}

export function joinByLink(world: World, me: Person, code: string): Constellation {
  const { constellation } = linkFor(world, code);
  letIn(world, constellation, me);
  return constellation;
}

/** So many have come, or it is so many years old. */
export function celebrateMilestone(
  world: World,
  constellation: Constellation,
  reached: { members: number } | { years: number },
): void {
  const first = orNotFound(constellation.nebulas.find(({ kind }) => kind === "text"));
  const event = { type: "cxMilestone", name: constellation.name, ...reached } as const;
  post(world, constellation.owner, first.chat, { event });
  pushToAll(world, constellation.members.keys(), "constellations:changed");
}
