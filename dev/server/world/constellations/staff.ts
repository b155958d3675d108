// What the staff of a constellation does with its members. It asks who may.
import { isGiven } from "../../../../pages/constellations/basics/rights";
import { durationText, MINUTE_MS } from "../clock";
import { type Person, userOf } from "../people";
import { forbidden, invalid, notFound } from "../refusal";
import type { World } from "../world";
import { type Constellation, type KeptNebula, membershipOf, tellChanged } from "./constellation";
import { dropMember, reseat, timeOut } from "./members";
import { type KeptNote, note } from "./nightWatch/log";
import { checkCan, isAhead, outranks, rankOf } from "./rights";
import { leaveVoice, muteInVoice } from "./voice";

/**
 * Does what staff may do to members: give roles, time out, kick, unban, mute and disconnect.
 * Actions on somebody who is a member ask checkMay for both the permission and a higher rank, then
 * make the change, then leave a note in the log. Bans are listed and lifted by permission alone.
 * The exception is quieten, which asks nothing, so its caller has to have settled who may.
 */
export function memberIn({ members }: Constellation, id: string): Person {
  // Only the given id is put in lower case, so this counts on people's own ids being in lower case
  // already.
  const found = [...members.keys()].find((person) => person.id === id.toLowerCase());
  if (!found) throw notFound("They aren't in this constellation.");
  return found;
}

export function checkMay(
  constellation: Constellation,
  me: Person,
  person: Person,
  permission: string,
): void {
  checkCan(constellation, me, permission);
  // Equal rank is not enough, and nobody outranks themselves, so this also keeps people from doing
  // it to themselves.
  if (!outranks(constellation, me, person))
    throw forbidden("You can't do that to somebody who ranks as high as you.");
}

/** Whether I may give that role, and take it. */
export function checkMayGive(constellation: Constellation, me: Person, roleId: string): void {
  const { owner, roles } = constellation;
  const role = roles.find((each) => each.id === roleId);
  if (!role || !isGiven(role)) throw invalid("That role can't be given.");
  // A role at my own rank is refused, not just those above. The owner may give any that can be
  // given.
  if (me !== owner && role.position >= rankOf(constellation, me))
    throw forbidden("That role ranks as high as you.");
}

/** All that they hold from now on. Only what ranks below me may come or go. */
export function giveRoles(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
  roleIds: string[],
): void {
  // The owner may change their own roles. Without this exception checkMay would refuse them, since
  // nobody outranks themselves.
  if (me !== constellation.owner || person !== me)
    checkMay(constellation, me, person, "manageRoles");
  const membership = membershipOf(constellation, person);
  const changed = [...new Set([...roleIds, ...membership.roleIds])].filter(
    (id) => roleIds.includes(id) !== membership.roleIds.includes(id),
  );
  // All are checked before the first is changed, so one refusal leaves every role as it was.
  for (const id of changed) checkMayGive(constellation, me, id);
  membership.roleIds = [...new Set(roleIds)];
  reseat(world, constellation, [person]);
  tellChanged(world, constellation);
  // Saving the same roles again leaves no note.
  if (changed.length > 0)
    note(world, constellation, { action: "roles_changed", actor: me, target: person });
}

/** No minutes end it. */
export function silence(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
  minutes: number,
  reason?: string,
): void {
  checkMay(constellation, me, person, "timeoutKick");
  quieten(world, constellation, person, minutes, { actor: me }, reason);
}

/** By somebody who may, or by the constellation itself. It can be taken back while it lasts. */
export function quieten(
  world: World,
  constellation: Constellation,
  person: Person,
  minutes: number,
  who: Pick<KeptNote, "actor" | "by">,
  reason?: string,
): void {
  timeOut(world, constellation, person, minutes);
  // Zero minutes lift a timeout, so the note is of another kind and has nothing to undo.
  if (minutes === 0) {
    note(world, constellation, { action: "timeout_removed", ...who, target: person });
    return;
  }
  // Read after timeOut has set it. This end marks the very timeout that the note below is about.
  const { timedOutUntil } = membershipOf(constellation, person);
  note(world, constellation, {
    action: "timed_out",
    ...who,
    target: person,
    details: { length: durationText(minutes * MINUTE_MS), reason },
    // Goes through silence, so whoever takes it back is checked for permission and rank
    // themselves.
    undo: (me) => silence(world, me, constellation, person, 0),
    // Over once the time has passed, and also when the end is no longer the same: lifted,
    // replaced, or the member gone. If a timeout until 12:10 was replaced by one until 12:40, the
    // older note cannot undo the newer one.
    isOver: () =>
      constellation.members.get(person)?.timedOutUntil !== timedOutUntil || !isAhead(timedOutUntil),
  });
}

export function kick(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
  reason?: string,
): void {
  checkMay(constellation, me, person, "timeoutKick");
  dropMember(world, constellation, person, "kicked");
  note(world, constellation, { action: "kicked", actor: me, target: person, details: { reason } });
}

export function bansFor(me: Person, constellation: Constellation) {
  checkCan(constellation, me, "ban");
  // The users are shaped for the one who looks. A ban may lack somebody who set it, and then `by`
  // stays as empty as it is.
  return [...constellation.banned].map(([person, { reason, by }]) => ({
    user: userOf(person, me),
    reason,
    by: by && userOf(by, me),
  }));
}

/** They may come back. */
export function unban(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
): void {
  checkCan(constellation, me, "ban");
  // The delete itself tells whether there was a ban, so a second unban is refused before it leaves
  // a note.
  if (!constellation.banned.delete(person)) throw notFound("They aren't banned anymore.");
  note(world, constellation, { action: "unbanned", actor: me, target: person });
  tellChanged(world, constellation);
}

export function muteMember(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  person: Person,
  isMuted: boolean,
): void {
  checkMay(constellation, me, person, "muteVoice");
  muteInVoice(world, nebula, person, isMuted);
  const action = isMuted ? "voice_muted" : "voice_unmuted";
  note(world, constellation, { action, actor: me, target: person, nebula });
}

export function disconnect(
  world: World,
  me: Person,
  constellation: Constellation,
  nebula: KeptNebula,
  person: Person,
): void {
  // Asks for the same permission as muting does.
  checkMay(constellation, me, person, "muteVoice");
  leaveVoice(world, nebula, person);
  note(world, constellation, { action: "voice_disconnected", actor: me, target: person, nebula });
}
