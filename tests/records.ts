/*
 * Builds the plain records that tests hand to the pages, each one complete and valid without any
 * arguments. The functions lay the caller's changes over fixed defaults, so a test names just the
 * fields it is about. The records fit together through shared constants: the same friend sends the
 * message, places the call and starts the video, all in one chat. Ids and times are fixed, so two
 * calls without changes give equal records.
 */
import type { AppSettings } from "../bridge/records/AppSettings";
import type { Attachment } from "../bridge/records/Attachment";
import type { Call } from "../bridge/records/Call";
import type { Conversation } from "../bridge/records/Conversation";
import type { Friend } from "../bridge/records/Friend";
import type { GameState } from "../bridge/records/GameState";
import type { Message } from "../bridge/records/Message";
import {
  DEFAULT_OVERLAY,
  MUTE_KEYS,
  OPEN_KEYS,
  type OverlayInfo,
  type OverlaySettings,
} from "../bridge/records/Overlay";
import type { Presence } from "../bridge/records/Presence";
import type { SignedInUser, User } from "../bridge/records/User";
import type { UserSettings } from "../bridge/records/UserSettings";
import type { WatchState } from "../bridge/records/Watch";
import { DEFAULT_SOUNDS } from "../bridge/sounds";
import type { CurrentCall } from "../pages/calls/basics/records";

/**
 * The changes are spread last here and in the functions below, so they win over the defaults, even
 * where a field is given as undefined. The spread is shallow.
 */
export const aUser = (changes: Partial<SignedInUser> = {}): SignedInUser => ({
  id: "5d1c7a52-3b0e-4c6f-9a47-0e8b2f6d91c3",
  username: "mira",
  displayName: "Mira Okafor",
  avatarVersion: null,
  ...changes,
});

/** Whom the records below mean when they need somebody other than `aUser()`. */
const THEO: User = {
  id: "9b2e4f10-6c7d-4a83-b5e1-3f0a8d2c7e64",
  username: "theo",
  displayName: "Theo Lindqvist",
  avatarVersion: null,
};
/**
 * Conversation, message and both kinds of call carry this id. A test that gives the conversation
 * another id has to give it to the others too.
 */
const CHAT_ID = "c4a81e37-52d9-4b06-8f3a-71e6d0b9a245";
const NOON = "2025-03-03T12:00:00.000Z";

/**
 * Online and doing nothing. An activity has to be passed whole.
 */
export const aPresence = (changes: Partial<Presence> = {}): Presence => ({
  status: "online",
  statusText: null,
  lastSeenAt: null,
  activity: null,
  mobile: false,
  ...changes,
});

/**
 * The friend's own fields are spread first and the changes last, so a change can replace the id as
 * well. Messages and calls then still name the id of THEO, because they read the constant and not
 * this record.
 */
export const aFriend = (changes: Partial<Friend> = {}): Friend => ({
  ...THEO,
  since: NOON,
  presence: aPresence(),
  onlineAlert: false,
  ...changes,
});

/** The direct chat of `aUser()` with `aFriend()`. */
export const aConversation = (changes: Partial<Conversation> = {}): Conversation => ({
  id: CHAT_ID,
  kind: "dm",
  partner: THEO,
  partnerReadAt: null,
  name: null,
  createdBy: null,
  members: [THEO],
  memberCount: 2,
  canMessage: true,
  lastMessage: null,
  activityAt: NOON,
  unreadCount: 0,
  pinnedAt: null,
  mutedUntil: null,
  ...changes,
});

/** From `aFriend()`, in `aConversation()`. */
export const aMessage = (changes: Partial<Message> = {}): Message => ({
  id: "e7f3b9a1-0d48-4c25-a6b7-58c1f4e2d093",
  conversationId: CHAT_ID,
  senderId: THEO.id,
  body: "Hello",
  createdAt: NOON,
  editedAt: null,
  deleted: false,
  replyTo: null,
  attachments: [],
  reactions: [],
  event: null,
  ...changes,
});

/**
 * Holds no reference to a message; a test puts it into the attachments of one.
 */
export const anAttachment = (changes: Partial<Attachment> = {}): Attachment => ({
  id: "2a6d8c45-f1b3-4e79-90c2-b4d7e5a31f08",
  kind: "file",
  name: "notes.txt",
  size: 2048,
  ...changes,
});

/** From `aFriend()` to `aUser()`, in `aConversation()`: it has just begun to ring. */
export const aCall = (changes: Partial<Call> = {}): Call => ({
  id: "f05b6c1e-8a27-4d93-b1c4-6e9d2a70f358",
  conversationId: CHAT_ID,
  callerId: THEO.id,
  video: false,
  status: "ringing",
  createdAt: NOON,
  answeredAt: null,
  endedAt: null,
  members: [
    { userId: THEO.id, state: "joined", ringingUntil: null },
    { userId: aUser().id, state: "ringing", ringingUntil: "2025-03-03T16:00:00.000Z" },
  ],
  ...changes,
});

/** `aUser()` is in a call in `aConversation()`, and has got through. */
export const aCurrentCall = (changes: Partial<CurrentCall> = {}): CurrentCall => ({
  conversationId: CHAT_ID,
  chat: { kind: "dm", title: THEO.displayName, people: [THEO] },
  call: aCall(),
  video: false,
  phase: "connected",
  problem: null,
  partnerAway: false,
  ...changes,
});

/** What `aCall()` watches: a video of a minute, which `aFriend()` has put on. */
export const aWatch = (changes: Partial<WatchState> = {}): WatchState => ({
  callId: aCall().id,
  site: "youtube",
  videoId: "fireflies01",
  live: false,
  title: "Fireflies at dusk",
  channel: "Night Garden",
  durationSec: 60,
  startedBy: THEO.id,
  control: "everyone",
  playing: true,
  position: 0,
  at: 0,
  last: null,
  seq: 1,
  ...changes,
});

/**
 * Detected and shown game agree here, and it has run since an hour and a half after NOON. A test
 * of a game that is hidden or renamed must change the two names separately.
 */
export const aGameState = (changes: Partial<GameState> = {}): GameState => ({
  supported: true,
  enabled: true,
  current: "Chess",
  detected: "Chess",
  since: "2025-03-03T13:30:00.000Z",
  exe: "chess.exe",
  custom: [],
  hidden: [],
  noticeShown: true,
  ...changes,
});

/**
 * Everything is shown and allowed, so a test switches off the one thing it is about.
 */
export const aUserSettings = (changes: Partial<UserSettings> = {}): UserSettings => ({
  readReceipts: true,
  showLastSeen: true,
  showTyping: true,
  showGlows: true,
  friendRequests: "everyone",
  onlineAlertsMode: "selected",
  ...changes,
});

/**
 * Nested values are replaced and not merged: to turn off the preview, pass { enabled: true,
 * preview: false } as notifications. The default sounds are the shared object itself, so a test
 * must pass its own and never write into these.
 */
export const someAppSettings = (changes: Partial<AppSettings> = {}): AppSettings => ({
  version: "1.0.0",
  theme: "system",
  accent: "orange",
  textSize: "default",
  sounds: DEFAULT_SOUNDS,
  notifications: { enabled: true, preview: true },
  closeToTray: true,
  openAtLogin: false,
  startupAvailable: true,
  ...changes,
});

/**
 * Unlike in the functions above, the changes go into the settings and not into the record itself.
 * The spread makes a new object, which leaves DEFAULT_OVERLAY as it was. To change the games or
 * the support, spread the result again.
 */
export const overlayInfo = (changes: Partial<OverlaySettings> = {}): OverlayInfo => ({
  previewing: false,
  supported: true,
  settings: { ...DEFAULT_OVERLAY, ...changes },
  games: [],
  keys: { open: OPEN_KEYS, mute: MUTE_KEYS },
});
