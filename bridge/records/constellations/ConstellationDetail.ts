import {
  count,
  flag,
  id,
  listOf,
  mapOf,
  nullable,
  number,
  oneOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
  time,
  timeOrLongAgo,
  UNFIT,
} from "../../shape";
import { type ConstellationMark, constellationMark } from "../Board";
import {
  type GameActivity,
  gameActivity,
  PRESENCE_STATUSES,
  type PresenceStatus,
} from "../Presence";
import { type User, user } from "../User";
import { VISIBILITIES, type Visibility } from "./ConstellationCard";
import {
  type Gate,
  gate,
  type HiddenNebula,
  hiddenNebula,
  type Nebula,
  NOTIFY_LEVELS,
  type NotifyLevel,
  nebula,
} from "./Nebula";
import {
  type OnboardingProgress,
  type OnboardingSettings,
  onboardingProgress,
  onboardingSettings,
} from "./Onboarding";
import { type Stage, stage } from "./Stage";
import { type NebulaVoiceState, nebulaVoiceState } from "./Voice";

export interface Category extends Gate {
  id: string;
  name: string;
  position: number;
}

export interface Role {
  id: string;
  name: string;
  /** Owner and member are there once each; everybody has the member role. */
  kind: "owner" | "moderator" | "member" | "custom";
  color: string;
  /** The higher, the more senior. */
  position: number;
  permissions: string[];
  /** Members may take it by themselves. Such a role counts for no rank. */
  selfAssign: boolean;
  mentionable: boolean;
  memberCount: number;
}

export interface Member {
  user: User & { bot: boolean; tool: boolean };
  roleIds: string[];
  /** Inside the constellation. */
  status: PresenceStatus;
  joinedAt: string;
  lastSeenAt: string | null;
  timedOutUntil: string | null;
  playing: GameActivity | null;
  activity: string | null;
}

/** What the viewer has in common with a member. */
export interface MemberCard {
  mutualCount: number;
  /** The first of them. */
  mutualFriends: User[];
  friend: boolean;
}

export interface ConstellationNotifyPrefs {
  mutedUntil: string | null;
  ignoreEveryone: boolean;
  ignoreRoles: boolean;
  followAlerts: boolean;
}

/** How the viewer stands in a constellation. */
export interface ConstellationMe {
  owner: boolean;
  permissions: string[];
  /** The position of their highest role. */
  rank: number;
  notify: NotifyLevel;
  notifications: ConstellationNotifyPrefs;
  onboarding?: OnboardingProgress;
  timedOutUntil: string | null;
  /** Why what they post has to wait, in the server's words. */
  verification: string | null;
  /** They came during a raid: a moderator looks at what they write first. */
  raidHold: boolean;
  sidebarPinned: boolean;
}

/** A constellation as the viewer sees it. */
export interface ConstellationDetail extends ConstellationMark {
  description: string | null;
  visibility: Visibility;
  type: string | null;
  tags: string[];
  accent: string | null;
  bannerVersion: string | null;
  ownerId: string;
  createdAt: string;
  /** Those left out of `members` included. */
  memberCount: number;
  /** So many people that only those who are online are listed. */
  membersPartial: boolean;
  members: Member[];
  /** The most senior first. */
  roles: Role[];
  categories: Category[];
  nebulas: Nebula[];
  /** The optional nebulas that the viewer does not see. */
  browse: HiddenNebula[];
  /** The names of the nebulas that each role opens, by its id. */
  unlocks: Record<string, string[]>;
  voice: NebulaVoiceState[];
  stages: Stage[];
  /** Null while the welcome is still to come; absent where there is none. */
  welcomedAt?: string | null;
  welcome: { screen: boolean; joinLines: boolean; milestones: boolean; preview: boolean };
  rules: string[];
  onboarding: OnboardingSettings | null;
  /** Members may forward its messages to chats of their own. */
  forwarding: boolean;
  pendingRequests: number;
  /** For those who may work the night watch. */
  watch?: { open: number; pausedUntil: string | null };
  me: ConstellationMe;
}

const on = or(flag, true);
const off = or(flag, false);

const category = shape<Category>({ ...gate, id, name: text, position: or(number, 0) });

const role = shape<Role>({
  id,
  name: text,
  kind: or(oneOf("owner", "moderator", "member"), "custom"),
  color: or(text, "gray"),
  position: or(number, 0),
  permissions: listOf(id),
  selfAssign: off,
  mentionable: off,
  memberCount: count,
});

export const member = shape<Member>({
  user: shape<Member["user"]>({ ...user.fields, bot: off, tool: off }),
  roleIds: listOf(id),
  status: or(oneOf(...PRESENCE_STATUSES), "offline"),
  joinedAt: timeOrLongAgo,
  lastSeenAt: orNull(time),
  timedOutUntil: orNull(time),
  playing: orNull(gameActivity),
  activity: orNull(text),
});

export const memberCard = shape<MemberCard>({
  mutualCount: count,
  mutualFriends: listOf(user),
  friend: off,
});

const notifyPrefs = shape<ConstellationNotifyPrefs>({
  mutedUntil: orNull(time),
  ignoreEveryone: off,
  ignoreRoles: off,
  followAlerts: on,
});

const me = shape<ConstellationMe>({
  owner: off,
  permissions: listOf(id),
  rank: or(number, 0),
  notify: or(oneOf(...NOTIFY_LEVELS), "all"),
  notifications: (value) => notifyPrefs(Object(value)),
  onboarding: optional(onboardingProgress),
  timedOutUntil: orNull(time),
  verification: orNull(text),
  raidHold: off,
  sidebarPinned: off,
});

const welcome = shape<ConstellationDetail["welcome"]>({
  screen: on,
  joinLines: on,
  milestones: on,
  preview: on,
});

const sentDetail = shape<ConstellationDetail>({
  ...constellationMark.fields,
  description: orNull(text),
  visibility: or(oneOf(...VISIBILITIES), "invite"),
  type: orNull(id),
  tags: listOf(text),
  accent: orNull(id),
  bannerVersion: orNull(id),
  ownerId: id,
  createdAt: timeOrLongAgo,
  memberCount: count,
  membersPartial: off,
  members: listOf(member),
  roles: listOf(role),
  categories: listOf(category),
  nebulas: listOf(nebula),
  browse: listOf(hiddenNebula),
  unlocks: mapOf(listOf(text)),
  voice: listOf(nebulaVoiceState),
  stages: listOf(stage),
  welcomedAt: nullable(time),
  welcome: (value) => welcome(Object(value)),
  rules: listOf(text),
  onboarding: orNull(onboardingSettings),
  forwarding: on,
  pendingRequests: count,
  watch: optional(shape({ open: count, pausedUntil: orNull(time) })),
  me,
});

export const constellationDetail: Reader<ConstellationDetail> = (value) => {
  const sent = sentDetail(value);
  if (sent === UNFIT) return UNFIT;
  return { ...sent, memberCount: sent.memberCount || sent.members.length };
};
