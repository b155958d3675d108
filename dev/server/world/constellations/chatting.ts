// What holds in the chat of a nebula, and who is told of what is written there.
import type { Message } from "../../../../bridge/records/Message";
import { mentionsMe, splitGroupMentions } from "../../../../pages/chat/basics/mentions";
import type { NebulaRules } from "../chats/chat";
import type { Person } from "../people";
import { listenersAmong, push } from "../sessions";
import type { World } from "../world";
import { type Constellation, type KeptNebula, ownNewsIn } from "./constellation";
import { copyToFollowers } from "./follows";
import { happened } from "./happenings";
import { checkPace, whyNotYet } from "./nightWatch/automod";
import { hold } from "./nightWatch/held";
import { note } from "./nightWatch/log";
import { whyUnverified } from "./nightWatch/safety";
import { screen } from "./nightWatch/screening";
import { callableRoles, can, isAhead, isStaff, mayDelete, mayPost } from "./rights";

const PREVIEW_MAX = 200;
const FIRST_WORDS = 6;

/** By name, by a role or with everybody. */
export const isMentioned = ({ members }: Constellation, message: Message, person: Person) =>
  mentionsMe(message, person.id, members.get(person)?.roleIds ?? []);

/** Whether a message waits for somebody: it names them, or answers them. */
export function whyCalled(
  constellation: Constellation,
  message: Message,
  person: Person,
): "reply" | "mention" | null {
  // One's own messages, deleted ones and events call nobody. The reply is tested before the
  // mention, so an answer that also names the person counts as "reply".
  if (message.senderId === person.id || message.deleted || message.event) return null;
  if (message.replyTo?.senderId === person.id) return "reply";
  return isMentioned(constellation, message, person) ? "mention" : null;
}

/** Only some may call on everybody, and on roles that are not there for it. */
function callsIn(
  constellation: Constellation,
  sender: Person,
  body: string,
): ReturnType<NebulaRules["callsIn"]> {
  // The two rights work apart. Without `mentionEveryone` the flag stays false whatever the body
  // says, while roles are looked for only among those that this sender may call.
  const mayCallAll = can(constellation, sender, "mentionEveryone");
  const pieces = splitGroupMentions(body, callableRoles(constellation, sender));
  return {
    mentionEveryone:
      mayCallAll && pieces.some(({ kind }) => kind === "everyone" || kind === "here"),
    mentionRoles: pieces.flatMap((piece) => (piece.kind === "role" ? piece.roleId : [])),
  };
}

/** Whether the member wants to be called on in the way that the message does. */
function isCalled(
  { members }: Constellation,
  { mentions, mentionEveryone, mentionRoles = [] }: Message,
  person: Person,
): boolean {
  // The preferences take away calls on everybody and on roles, but `mentions` passes through
  // untouched: a member who ignores both is still called by name. Somebody who is no member has no
  // roles and no preferences here.
  const { roleIds = [], notifications } = members.get(person) ?? {};
  return mentionsMe(
    {
      mentions,
      mentionEveryone: mentionEveryone && !notifications?.ignoreEveryone,
      mentionRoles: notifications?.ignoreRoles ? [] : mentionRoles,
    },
    person.id,
    roleIds,
  );
}

/** Inside a trail or a signal one talks to those who follow it. Its beginning is for everybody. */
function isForThem(
  { chat }: KeptNebula,
  message: Message,
  person: Person,
  followAlerts: boolean,
): boolean {
  const thread = chat.threads.get(message.threadId ?? "");
  // Only the first message of a thread without a parent is its beginning. The comparison is by
  // object, so it needs the kept message and not a copy.
  const isBeginning = thread && !thread.parent && thread.messages[0] === message;
  // A message in a thread that is also the newest in the chat's own list is for everybody. This is
  // true only at the moment of posting; once another message stands behind it, the test fails.
  const isForAll = !thread || isBeginning || chat.messages.at(-1) === message;
  return isForAll || (followAlerts && thread.followers.has(person));
}

/** Why the member is told of the message, if they are. What is muted still passes on mentions. */
function alertFor(
  constellation: Constellation,
  nebula: KeptNebula,
  message: Message,
  person: Person,
) {
  const membership = constellation.members.get(person);
  // The level set for this nebula wins over the general one: with "none" here and "all" for the
  // constellation, the member hears nothing from this nebula.
  const level = membership?.levels.get(nebula.id) ?? membership?.notify;
  if (!membership || person.id === message.senderId || message.event || level === "none")
    return null;
  // The order matters. Level "none" has already ended it above, even for mentions, while the mutes
  // are looked at only below, so a mention gets through them.
  if (isCalled(constellation, message, person)) return "mention";
  // Either mute is enough, that of the whole constellation or that of the seat in this nebula's
  // chat.
  const isMuted = [membership.mutedUntil, nebula.chat.seats.get(person)?.mutedUntil].some(isAhead);
  const { followAlerts } = membership.notifications;
  // Any level other than "all" ends here without an alert, since mentions have been answered
  // already.
  const isWanted = level === "all" && !isMuted;
  return isWanted && isForThem(nebula, message, person, followAlerts) ? "message" : null;
}

/** Those for whom the message waits, wherever in the nebula it was said. */
function tellCalled(
  world: World,
  constellation: Constellation,
  { chat }: KeptNebula,
  message: Message,
): void {
  // Goes by `whyCalled`, which knows neither levels, mutes nor preferences. A member who gets no
  // alert from `alertFor` can thus still have the message waiting in the inbox.
  for (const member of listenersAmong(world, chat.seats.keys()))
    if (whyCalled(constellation, message, member)) push(world, member, "inbox:changed");
}

function tellOf(world: World, constellation: Constellation, nebula: KeptNebula, message: Message) {
  const sender = world.people.get(message.senderId);
  // Everybody who listens gets this part, alert or not, so that their app knows something was
  // written.
  const activity = {
    constellationId: constellation.id,
    nebulaId: nebula.id,
    conversationId: nebula.chat.id,
    senderId: message.senderId,
    mentions: message.mentions,
  };
  const news = {
    nebulaName: nebula.name,
    constellationName: constellation.name,
    senderName: sender?.displayName,
    senderAvatarVersion: sender?.avatarVersion,
    preview: message.body.slice(0, PREVIEW_MAX),
  };
  for (const member of listenersAmong(world, nebula.chat.seats.keys())) {
    const alert = alertFor(constellation, nebula, message, member);
    // Spreading a null `alert` adds nothing, so names and preview travel only to those who are
    // alerted. The alert is worked out anew for each member, as levels, mutes and roles differ.
    push(world, member, "constellation:activity", { ...activity, alert, ...(alert && news) });
  }
  tellCalled(world, constellation, nebula, message);
}

export const rulesFor = (
  world: World,
  constellation: Constellation,
  nebula: KeptNebula,
): NebulaRules => ({
  ownNews: ownNewsIn(constellation),
  isForum: nebula.kind === "forum",
  // All three have to agree: the rights in this nebula, then the two checks that answer with a
  // reason when the person may not post yet. No reason means that they may.
  mayPost: (person) =>
    mayPost(constellation, nebula, person) &&
    !whyUnverified(world, constellation, person) &&
    !whyNotYet(world, constellation, person),
  checkPace: (person) => checkPace(world, constellation, nebula, person),
  mayForward: () => constellation.forwarding,
  mayPin: (person) => isStaff(constellation, person),
  // Events can't be deleted by anybody. For other messages the sender is looked up, and may be
  // undefined if the world no longer knows them.
  mayDelete: (person, { senderId, event }) =>
    !event && mayDelete(constellation, person, world.people.get(senderId)),
  onEdit: (target) => happened(world, constellation, { action: "message_edited", target, nebula }),
  onDelete(actor, { senderId, body }) {
    const target = world.people.get(senderId);
    // Taking back one's own message is told as a happening without an actor. Deleting somebody
    // else's goes to the log with both people and the first words, so that staff can tell which
    // message it was.
    if (target === actor) {
      happened(world, constellation, { action: "message_deleted", target, nebula });
      return;
    }
    // Cuts to 200 characters first, then keeps at most six words: "one two three four five six
    // seven" becomes "one two three four five six". The limit of `split` drops the rest instead of
    // joining it to the last word.
    const name = body.slice(0, PREVIEW_MAX).split(/\s+/, FIRST_WORDS).join(" ");
    note(world, constellation, {
      action: "message_deleted",
      actor,
      target,
      nebula,
      details: { name },
    });
  },
  callsIn: (sender, body) => callsIn(constellation, sender, body),
  screen(sender, content) {
    // Answers something falsy when nothing speaks against the content. Otherwise the caller gets a
    // function, and nothing is held until it calls that with the finished message. `why` is spread
    // first, so the nebula, message and `show` given here win over fields of the same name.
    const why = screen(world, constellation, { sender, nebula, content });
    return (
      why && ((message, show) => hold(world, constellation, { ...why, nebula, message, show }))
    );
  },
  // Members here are told before the message is copied on to followers.
  onPost(message) {
    tellOf(world, constellation, nebula, message);
    copyToFollowers(world, constellation, nebula, message);
  },
});
