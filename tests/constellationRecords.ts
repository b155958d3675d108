import type { CommunityEvent } from "../bridge/records/constellations/CommunityEvent";
import type { ConstellationCard } from "../bridge/records/constellations/ConstellationCard";
import type {
  ConstellationDetail,
  Member,
  Role,
} from "../bridge/records/constellations/ConstellationDetail";
import type { Nebula } from "../bridge/records/constellations/Nebula";
import type { Thread } from "../bridge/records/constellations/Thread";
import { aFriend, aUser } from "./records";

const MARK = {
  id: "3f7a1c58-9d24-4e6b-8a05-c2b1f96d7e40",
  name: "Pond Watch",
  color: "green",
  iconVersion: null,
};
const NOON = "2025-03-03T12:00:00.000Z";
const { id, username, displayName, avatarVersion } = aFriend();

export const aConstellationCard = (
  changes: Partial<ConstellationCard> = {},
): ConstellationCard => ({
  ...MARK,
  unreadCount: 0,
  mentionCount: 0,
  lastMention: null,
  activityAt: NOON,
  memberCount: 2,
  onlineCount: 1,
  visibility: "public",
  role: { owner: false, name: "Member" },
  voice: null,
  muted: false,
  sidebarPin: null,
  sky: [],
  ...changes,
});

export const aNebula = (changes: Partial<Nebula> = {}): Nebula => ({
  id: "b6c0e2d4-1f83-4a97-9e5c-07d3a8f1b629",
  name: "general",
  kind: "text",
  categoryId: null,
  position: 0,
  topic: null,
  readOnly: false,
  visibility: "everyone",
  roleIds: [],
  optional: false,
  conversationId: "71d9f3b5-28ce-4c60-b7a4-5e92d0c8f316",
  unreadCount: 0,
  mentionCount: 0,
  lastReadAt: NOON,
  notify: null,
  mutedUntil: null,
  followers: 0,
  sharedWith: [],
  threadsStaffOnly: false,
  threadCloseDays: 7,
  stageSpeakerLimit: 25,
  threads: [],
  forum: null,
  ...changes,
});

export const aRole = (changes: Partial<Role> = {}): Role => ({
  id: "member",
  name: "Member",
  kind: "member",
  color: "gray",
  position: 0,
  permissions: [],
  selfAssign: false,
  mentionable: false,
  memberCount: 2,
  ...changes,
});

export const aMember = ({ user, ...changes }: Partial<Member> = {}): Member => ({
  user: { id, username, displayName, avatarVersion, bot: false, tool: false, ...user },
  roleIds: [],
  status: "online",
  joinedAt: NOON,
  lastSeenAt: null,
  timedOutUntil: null,
  playing: null,
  activity: null,
  ...changes,
});

/** That of `aFriend()`, as `aUser()` sees it: a plain member. */
export const aConstellation = (
  changes: Partial<ConstellationDetail> = {},
): ConstellationDetail => ({
  ...MARK,
  description: null,
  visibility: "public",
  type: null,
  tags: [],
  accent: null,
  bannerVersion: null,
  ownerId: aFriend().id,
  createdAt: NOON,
  memberCount: 2,
  membersPartial: false,
  members: [aMember(), aMember({ user: { ...aUser(), bot: false, tool: false } })],
  roles: [
    aRole({ id: "owner", name: "Owner", kind: "owner", color: "ember", position: 100 }),
    aRole(),
  ],
  categories: [],
  nebulas: [aNebula()],
  browse: [],
  unlocks: {},
  voice: [],
  stages: [],
  welcome: { screen: true, joinLines: true, milestones: true, preview: true },
  rules: [],
  onboarding: null,
  forwarding: true,
  pendingRequests: 0,
  me: {
    owner: false,
    permissions: [],
    rank: 0,
    notify: "all",
    notifications: {
      mutedUntil: null,
      ignoreEveryone: false,
      ignoreRoles: false,
      followAlerts: true,
    },
    timedOutUntil: null,
    verification: null,
    raidHold: false,
    sidebarPinned: false,
  },
  ...changes,
});

/** Announced in "general". Nobody has answered. */
export const anEvent = (changes: Partial<CommunityEvent> = {}): CommunityEvent => ({
  id: "e5a1c7d3-60b9-4f28-8c14-9b7e2d3f5a06",
  nebulaId: aNebula().id,
  messageId: null,
  title: "Newt count",
  description: null,
  startsAt: NOON,
  endsAt: null,
  timeZone: null,
  voiceNebulaId: null,
  host: null,
  going: 0,
  maybe: 0,
  mine: null,
  faces: [],
  cancelledAt: null,
  canManage: false,
  ...changes,
});

/** Grown from a message in `aNebula()`, by `aFriend()`. */
export const aThread = (changes: Partial<Thread> = {}): Thread => ({
  id: "5b0d7c3e-64a2-4f19-8e0b-a93c1d27f584",
  nebulaId: aNebula().id,
  parentMessageId: "parent",
  title: "Whose egg is this?",
  tagIds: [],
  authorId: aFriend().id,
  replyCount: 1,
  createdAt: NOON,
  lastMessageAt: NOON,
  closed: false,
  pinned: false,
  answerMessageId: null,
  preview: null,
  recentIds: [],
  following: false,
  unread: 0,
  ...changes,
});
