// What each member gets to see of their constellations.
import type { BoardConstellation } from "../../../../bridge/records/Board";
import type { ConstellationCard } from "../../../../bridge/records/constellations/ConstellationCard";
import type {
  ConstellationDetail,
  Member,
} from "../../../../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import type { NebulaVoiceState } from "../../../../bridge/records/constellations/Voice";
import { voiceOf } from "../calls/call";
import { type Chat, seatOf } from "../chats/chat";
import { unreadIn } from "../chats/reading";
import { HOUR_MS } from "../clock";
import { type Person, personById, userOf } from "../people";
import { isOnline, presenceOf } from "../presence";
import type { World } from "../world";
import { isMentioned } from "./chatting";
import {
  type Constellation,
  constellationsOf,
  type KeptNebula,
  markOf,
  membershipOf,
  peopleIn,
} from "./constellation";
import { whyNotYet } from "./nightWatch/automod";
import { watchFor } from "./nightWatch/dashboard";
import { isSuspect } from "./nightWatch/held";
import { whyUnverified } from "./nightWatch/safety";
import { onboardingFor, progressOf } from "./onboarding";
import { inOwnOrder, sidebarPinOf } from "./ownOrder";
import {
  can,
  isAhead,
  isOpenTo,
  isTimedOut,
  mayEnter,
  maySee,
  permissionsOf,
  rankOf,
  topRoleOf,
} from "./rights";
import { stageFor } from "./stages";
import { threadFor } from "./threads";
import { welcomeFor } from "./welcome";

/** In larger ones only those who are online are listed, and the bots. */
const LISTED_MAX = 1000;
/**
 * Applied after the sort, so it is the trails with the oldest last messages that fall away.
 */
const LISTED_TRAILS_MAX = 5;

/**
 * Cards, details, pins and news all start from this list, so counts and names in them cover just
 * what the person may see. The browse list in detailFor is the exception: it looks at all nebulas
 * on purpose.
 */
const seenBy = (constellation: Constellation, me: Person) =>
  constellation.nebulas.filter((nebula) => maySee(constellation, nebula, me));

/** The open ones that are followed, or have something new for this person; the newest first. */
const trailsIn = ({ threads }: Chat, me: Person) =>
  [...threads.values()]
    .filter(({ parent, closed }) => parent && !closed)
    .map((kept) => threadFor(kept, me))
    .filter(({ following, unread }) => following || unread > 0)
    .sort((one, other) => (one.lastMessageAt < other.lastMessageAt ? 1 : -1))
    .slice(0, LISTED_TRAILS_MAX)
    .map(({ id, title, unread }) => ({ id, title, unread }));

/**
 * Turns a kept nebula into the record for one viewer. The chat, stage, Discord room and guests are
 * taken out by name and the rest is spread into the result, so a new field on KeptNebula that
 * should stay on the server has to be named here as well.
 */
function nebulaOf(
  constellation: Constellation,
  { chat, stage, discord, guests, ...nebula }: KeptNebula,
  me: Person,
): Nebula {
  const { readAt, mutedUntil } = seatOf(chat, me);
  // Both counts come from this one list, so mentions are always a part of the unread messages and
  // can't exceed them.
  const unread = unreadIn(chat, me);
  // A null for notify means that the member has set no level of their own for this nebula.
  return {
    ...nebula,
    conversationId: chat.id,
    unreadCount: unread.length,
    mentionCount: unread.filter((message) => isMentioned(constellation, message, me)).length,
    lastReadAt: readAt,
    notify: membershipOf(constellation, me).levels.get(nebula.id) ?? null,
    mutedUntil,
    threads: trailsIn(chat, me),
  };
}

/**
 * Voice nebulas with neither a call nor a Discord room are left out, so a missing entry means that
 * nothing goes on there.
 */
const voiceIn = (world: World, nebulas: KeptNebula[]): NebulaVoiceState[] =>
  nebulas
    .filter(({ kind }) => kind === "voice")
    .map((nebula) => voiceOf(world, nebula))
    .filter(({ callId, discord }) => callId || discord);

/**
 * Describes one member as another sees them: `person` is the one described and `me` the viewer,
 * and userOf gets both. Swapping them still compiles, as both are of the same type.
 */
export function memberFor(
  world: World,
  me: Person,
  constellation: Constellation,
  person: Person,
): Member {
  const { status, activity, lastSeenAt } = presenceOf(world, person);
  const { roleIds, joinedAt, timedOutUntil } = membershipOf(constellation, person);
  // The kept bot field holds null or a kind, but the record wants two booleans: a "tool" bot has
  // both true, another bot just the first. A timeout is sent only while isTimedOut says that it
  // holds, so one that has run out reads as null.
  return {
    user: { ...userOf(person, me), bot: person.bot !== null, tool: person.bot === "tool" },
    roleIds,
    status,
    joinedAt,
    lastSeenAt,
    timedOutUntil: isTimedOut(constellation, person) ? timedOutUntil : null,
    playing: activity,
    activity: null,
  };
}

function listedMembers(world: World, constellation: Constellation, me: Person) {
  // With exactly 1000 people everybody is still listed; from 1001 on, members who are offline and
  // no bots are skipped. detailFor makes the same comparison for membersPartial, and the two must
  // stay alike, or the flag would no longer match the list.
  const isPartial = peopleIn(constellation).length > LISTED_MAX;
  return [...constellation.members.keys()]
    .filter((person) => !isPartial || person.bot || isOnline(world, person))
    .map((person) => memberFor(world, me, constellation, person));
}

/**
 * Gathers all that the constellation's own page needs for one viewer. The shared part is the same
 * for everybody, while nebulas, categories, voice, stages and the `me` block depend on what this
 * person may see and do.
 */
export function detailFor(
  world: World,
  me: Person,
  constellation: Constellation,
): ConstellationDetail {
  const { accent, description, visibility, type, tags, rules } = constellation;
  const { owner, createdAt, members, roles, categories, requests } = constellation;
  const mine = membershipOf(constellation, me);
  // Used for the nebulas, voice and stages, and also to decide what goes under browse: nebulas
  // which the person may enter but doesn't see yet. The includes test there compares objects,
  // which works because both lists hold the same kept nebulas.
  const nebulas = seenBy(constellation, me);
  // Each role other than the "member" one is counted by going through these. The "member" role
  // takes the count of people instead, so it doesn't depend on anybody having its id in their
  // roleIds.
  const holders = [...members.values()];
  const memberCount = peopleIn(constellation).length;
  // Some values are narrowed for the viewer on the way out. The number of pending requests reads 0
  // to those who can't approve them, and browse copies six named fields so that no chat goes
  // along. For verification, the reason from whyUnverified comes first, and whyNotYet is asked
  // only when there is none.
  return {
    ...markOf(constellation),
    description,
    visibility,
    type,
    tags,
    accent,
    bannerVersion: constellation.banner?.version ?? null,
    ownerId: owner.id,
    createdAt,
    memberCount,
    membersPartial: memberCount > LISTED_MAX,
    members: listedMembers(world, constellation, me),
    roles: roles.map((role) => ({
      ...role,
      memberCount:
        role.kind === "member"
          ? memberCount
          : holders.filter(({ roleIds }) => roleIds.includes(role.id)).length,
    })),
    categories: categories.filter((each) => isOpenTo(constellation, me, each)),
    nebulas: nebulas.map((nebula) => nebulaOf(constellation, nebula, me)),
    browse: constellation.nebulas
      .filter((each) => mayEnter(constellation, each, me) && !nebulas.includes(each))
      .map(({ id, name, kind, categoryId, visibility, roleIds }) => ({
        ...{ id, name, kind, categoryId, visibility, roleIds },
      })),
    voice: voiceIn(world, nebulas),
    stages: nebulas.flatMap((nebula) => stageFor(nebula, me) ?? []),
    ...welcomeFor(world, constellation, me),
    welcome: constellation.welcome,
    rules,
    onboarding: onboardingFor(world, constellation),
    forwarding: constellation.forwarding,
    pendingRequests: can(constellation, me, "approveRequests") ? requests.size : 0,
    watch: watchFor(world, constellation, me),
    me: {
      owner: owner === me,
      permissions: permissionsOf(constellation, me),
      rank: rankOf(constellation, me),
      notify: mine.notify,
      notifications: { ...mine.notifications, mutedUntil: mine.mutedUntil },
      onboarding: progressOf(world, constellation, me),
      timedOutUntil: isTimedOut(constellation, me) ? mine.timedOutUntil : null,
      verification: whyUnverified(world, constellation, me) ?? whyNotYet(world, constellation, me),
      raidHold: isSuspect(world, constellation, me),
      sidebarPinned: sidebarPinOf(world, me, constellation) !== null,
    },
  };
}

/**
 * Finds the newest unread message that mentions the person, across the nebulas passed in. The
 * caller passes the ones that the person may see.
 */
function lastMentionOf(
  world: World,
  me: Person,
  constellation: Constellation,
  nebulas: KeptNebula[],
): ConstellationCard["lastMention"] {
  const [last] = nebulas
    .flatMap(({ name: nebulaName, chat }) => {
      // Searching from the end gives the latest mention in this nebula, which relies on unread
      // messages running from old to new. Each nebula offers one candidate at most, and the sort
      // below picks among them.
      const message = unreadIn(chat, me).findLast((each) => isMentioned(constellation, each, me));
      return message ? { nebulaName, message } : [];
    })
    .sort((one, other) => (one.message.createdAt < other.message.createdAt ? 1 : -1));
  if (!last) return null;
  const { message, nebulaName } = last;
  return { by: userOf(personById(world, message.senderId), me), nebulaName };
}

/**
 * Sums a constellation up for one person. Counts are added up over the nebulas they see, while the
 * member and online counts cover all people in it.
 */
function cardFor(world: World, me: Person, constellation: Constellation): ConstellationCard {
  const people = peopleIn(constellation);
  const nebulas = seenBy(constellation, me);
  // Keeps the order of `nebulas`, one entry for each, because the sky below finds the unread count
  // by the same index. Filtering or sorting one of the two alone would give stars the wrong news.
  const seen = nebulas.map((nebula) => nebulaOf(constellation, nebula, me));
  // A Discord room with nobody in it passes voiceIn but is dropped here. The card tells of the
  // first voice that is left, while the sky looks through all of them.
  const voices = voiceIn(world, nebulas).filter(({ userIds }) => userIds.length > 0);
  const [voice] = voices;
  // Takes the last message of each nebula and sorts the times as text, which is right as long as
  // their text order is their order in time. Empty chats add nothing, and if all are empty
  // activityAt falls back to the creation time.
  const newest = nebulas
    .flatMap(({ chat }) => chat.messages.at(-1)?.createdAt ?? [])
    .sort()
    .at(-1);
  // A chat without messages gives undefined and counts as not recent. A message from 59 minutes
  // ago is recent, one from exactly an hour ago isn't.
  const isRecent = (time: string | undefined) => !!time && Date.now() - Date.parse(time) < HOUR_MS;
  const total = (count: (nebula: Nebula) => number) =>
    seen.reduce((sum, nebula) => sum + count(nebula), 0);
  return {
    ...markOf(constellation),
    unreadCount: total(({ unreadCount }) => unreadCount),
    mentionCount: total(({ mentionCount }) => mentionCount),
    lastMention: lastMentionOf(world, me, constellation, nebulas),
    activityAt: newest ?? constellation.createdAt,
    memberCount: people.length,
    onlineCount: people.filter((each) => isOnline(world, each)).length,
    visibility: constellation.visibility,
    role: { owner: constellation.owner === me, name: topRoleOf(constellation, me)?.name ?? "" },
    voice: voice
      ? {
          people: voice.userIds.slice(0, 3).flatMap((id) => {
            // An id without a person behind it is skipped, so fewer than three may be shown. The
            // total still counts all ids: with five in the call, three are shown at most and the
            // total says 5.
            const person = world.people.get(id);
            return person ? userOf(person, me) : [];
          }),
          nebulaName: nebulas.find(({ id }) => id === voice.nebulaId)?.name ?? "",
          total: voice.userIds.length,
          live: voice.live,
        }
      : null,
    muted: isAhead(membershipOf(constellation, me).mutedUntil),
    sidebarPin: sidebarPinOf(world, me, constellation),
    sky: nebulas.map(({ id, chat }, at) => ({
      chatting: isRecent(chat.messages.at(-1)?.createdAt),
      voice: voices.find(({ nebulaId }) => nebulaId === id)?.userIds.length ?? 0,
      news: (seen[at]?.unreadCount ?? 0) > 0,
    })),
  };
}

/**
 * The order is the person's own and is settled before the cards are made, so it doesn't depend on
 * activity or unread counts.
 */
export const constellationCardsFor = (world: World, me: Person) =>
  inOwnOrder(world, me).map((constellation) => cardFor(world, me, constellation));

/** In the form in which the server sends it. */
export const pinsFor = (world: World, me: Person) =>
  constellationsOf(world, me).flatMap((constellation) => {
    const { id, name, color, iconVersion } = constellation;
    // Repeated on each pin, because the result is one flat list across constellations and a pin
    // has to bring its own name and look.
    const look = { constellationId: id, constellationName: name, color, iconVersion };
    // Pins come in the order of the constellation's nebulas, not in the order of the member's
    // list. A pin on a nebula that they can't see any more stays in that list but isn't sent.
    return seenBy(constellation, me)
      .filter((nebula) => membershipOf(constellation, me).pins.includes(nebula.id))
      .map((nebula) => ({ ...look, nebula: nebulaOf(constellation, nebula, me) }));
  });

/** The nebulas in which the member has missed something, with the last of it, the newest first. */
export const newsFor = (world: World, me: Person) =>
  constellationsOf(world, me)
    .flatMap((constellation) =>
      seenBy(constellation, me).flatMap((kept) => {
        // Nebulas with nothing unread drop out here. The kept objects are carried through the
        // sort, and the full records are built only afterwards.
        const newest = unreadIn(kept.chat, me).at(-1);
        return newest ? { constellation, kept, newest } : [];
      }),
    )
    .sort((one, other) => (one.newest.createdAt < other.newest.createdAt ? 1 : -1))
    .map(({ constellation, kept, newest: { senderId, body } }) => ({
      constellation: markOf(constellation),
      nebula: nebulaOf(constellation, kept, me),
      last: { sender: userOf(personById(world, senderId), me), text: body },
    }));

/** As somebody's board shows it to this viewer; null when it is none to be shown. */
export function boardConstellation(
  world: World,
  viewer: Person,
  id: string,
): BoardConstellation | null {
  const found = world.constellations.get(id);
  // An unknown id and an invite-only constellation give the same null, even to a viewer who is a
  // member, so the answer doesn't reveal that an invite-only one exists.
  if (!found || found.visibility === "invite") return null;
  return {
    ...markOf(found),
    memberCount: peopleIn(found).length,
    visibility: found.visibility,
    joined: found.members.has(viewer),
  };
}
