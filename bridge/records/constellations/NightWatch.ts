// What those see who keep order in a constellation, and what becomes of people whom they send away.
import {
  amount,
  anyOf,
  count,
  flag,
  id,
  listOf,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
} from "../../shape";
import { type User, user } from "../User";
import { type Named, named } from "./Joining";

export const VERIFICATIONS = ["off", "low", "medium", "high"] as const;
/** What members must have shown of themselves before they may post or react. */
export type Verification = (typeof VERIFICATIONS)[number];

export const MENTION_CAP_ACTIONS = ["block", "timeout10", "timeout60"] as const;
export type MentionCapAction = (typeof MENTION_CAP_ACTIONS)[number];

export const APPEAL_RULES = ["now", "later", "never"] as const;
/** From when on a ban can be appealed. */
export type AppealRule = (typeof APPEAL_RULES)[number];

export const BAN_WINDOWS = ["none", "1h", "24h", "7d"] as const;
/** How much of what somebody has written goes with them. */
export type BanWindow = (typeof BAN_WINDOWS)[number];

/** Something that waits for a decision. Its id is unique among those of its kind. */
interface Waiting {
  id: string;
  createdAt: string;
  /** Whom it is about. */
  target: User | null;
  nebula: { name: string } | null;
  /** What was written. */
  excerpt: string;
}

export interface ReportItem extends Waiting {
  kind: "report";
  reason: string;
  /** Some of those who have reported it. */
  reporters: Named[];
  reportCount: number;
  assignedTo: Named | null;
  /** False once the message is deleted. */
  messageLive: boolean;
}

export interface HeldItem extends Waiting {
  kind: "held";
  reason: string;
  /** The blocked word, or how many people were mentioned. */
  detail: string | null;
}

export interface AppealItem extends Waiting {
  kind: "appeal";
  bannedAt: string;
  banReason: string | null;
}

export type ModQueueItem = ReportItem | HeldItem | AppealItem;

/** What is told of an action, depending on it. */
export interface ModLogDetails {
  length?: string;
  joins?: number;
  seconds?: number;
  newAccounts?: number;
  minutes?: number;
  count?: number;
  word?: string;
  verification?: string;
  name?: string;
  appeals?: string;
  nebulaName?: string;
  reason?: string;
  /** It happened in a nebula that the viewer can't see. */
  hidden?: boolean;
}

export interface ModLogEntry {
  id: string;
  action: string;
  /** Null for what the constellation does by itself: `by` then names the part of it that did. */
  actor: User | null;
  by: string | null;
  target: User | null;
  details: ModLogDetails;
  createdAt: string;
  canUndo: boolean;
}

export interface NightWatchDashboard {
  counts: {
    reports: number;
    held: number;
    appeals: number;
    timedOut: number;
    actionsWeek: number;
    moderatorsWeek: number;
  };
  /** What the viewer may do. */
  can: { ban: boolean; delete: boolean; timeout: boolean };
  queue: ModQueueItem[];
  /** The newest of the log. */
  latest: ModLogEntry[];
  raid: {
    /** While nobody may join. */
    pausedUntil: string | null;
    raidAt: string | null;
    /** How many have joined since and wait for a look. */
    heldJoiners: number;
  };
  safety: { verification: string; raidOn: boolean };
  joinsToday: number;
  /** 0 while nobody knows. */
  joinsUsual: number;
}

export interface SafetySettings {
  verification: Verification;
  /** The roles that skip it. */
  verificationSkipRoles: string[];
  raidOn: boolean;
  raidJoins: number;
  raidSeconds: number;
  /** Only accounts younger than that count. */
  raidAccountDays: number;
  raidPauseMinutes: number;
  /** What raid joiners write waits for a look. */
  raidHold: boolean;
  raidAlert: boolean;
  mentionCapOn: boolean;
  mentionCap: number;
  mentionCapAction: MentionCapAction;
}

export interface SafetyState {
  safety: SafetySettings;
  canChange: boolean;
}

export interface RaidJoiner {
  user: User;
  accountCreatedAt: string;
  joinedAt: string;
}

export interface BanAppeal {
  id: string;
  /** 1 for the first against this ban. */
  number: number;
  user: User;
  body: string;
  status: "open" | "accepted" | "denied";
  reply: string | null;
  decidedBy: Named | null;
  ban: { createdAt: string; by: Named | null; reason: string | null };
  /** What had happened before the ban. */
  history: { timeouts: number; deleted: number; held: number };
}

/** A constellation that the viewer may not come back to. */
export interface MyBan {
  constellation: { id: string; name: string };
  reason: string | null;
  createdAt: string;
  /** Null when it can't be appealed. */
  appealFrom: string | null;
  /** The latest. */
  appeal: { status: string; reply: string | null } | null;
}

const waiting = {
  id,
  createdAt: timeOrLongAgo,
  target: orNull(user),
  nebula: orNull(shape({ name: text })),
  excerpt: or(text, ""),
};

const report = shape<ReportItem>({
  ...waiting,
  kind: oneOf("report"),
  reason: or(text, "other"),
  reporters: listOf(named),
  reportCount: count,
  assignedTo: orNull(named),
  messageLive: or(flag, true),
});

const held = shape<HeldItem>({
  ...waiting,
  kind: oneOf("held"),
  reason: or(text, ""),
  detail: (value) => (typeof value === "number" ? `${value}` : orNull(text)(value)),
});

const appealItem = shape<AppealItem>({
  ...waiting,
  kind: oneOf("appeal"),
  bannedAt: timeOrLongAgo,
  banReason: orNull(text),
});

const off = or(flag, false);
const some = optional(amount);
const words = optional(text);

const details = shape<ModLogDetails>({
  length: words,
  joins: some,
  seconds: some,
  newAccounts: some,
  minutes: some,
  count: some,
  word: words,
  verification: words,
  name: words,
  appeals: words,
  nebulaName: words,
  reason: words,
  hidden: optional(flag),
});

export const modLogEntry = shape<ModLogEntry>({
  id,
  action: text,
  actor: orNull(user),
  by: orNull(text),
  target: orNull(user),
  details: (value) => details(Object(value)),
  createdAt: timeOrLongAgo,
  canUndo: off,
});

/** What this version does not know of a kind is no use to it. */
export const nightWatchDashboard = shape<NightWatchDashboard>({
  counts: shape({
    reports: count,
    held: count,
    appeals: count,
    timedOut: count,
    actionsWeek: count,
    moderatorsWeek: count,
  }),
  can: shape({ ban: off, delete: off, timeout: off }),
  queue: listOf(anyOf(report, held, appealItem)),
  latest: listOf(modLogEntry),
  raid: shape({ pausedUntil: orNull(time), raidAt: orNull(time), heldJoiners: count }),
  safety: shape({ verification: or(text, ""), raidOn: off }),
  joinsToday: count,
  joinsUsual: count,
});

export const safetyState = shape<SafetyState>({
  safety: shape<SafetySettings>({
    verification: or(oneOf(...VERIFICATIONS), "off"),
    verificationSkipRoles: listOf(id),
    raidOn: off,
    raidJoins: count,
    raidSeconds: count,
    raidAccountDays: count,
    raidPauseMinutes: count,
    raidHold: off,
    raidAlert: off,
    mentionCapOn: off,
    mentionCap: count,
    mentionCapAction: or(oneOf(...MENTION_CAP_ACTIONS), "block"),
  }),
  canChange: off,
});

export const raidJoiner = shape<RaidJoiner>({
  user,
  accountCreatedAt: timeOrLongAgo,
  joinedAt: timeOrLongAgo,
});

export const banAppeal = shape<BanAppeal>({
  id,
  number: count,
  user,
  body: text,
  status: oneOf("open", "accepted", "denied"),
  reply: orNull(text),
  decidedBy: orNull(named),
  ban: shape({ createdAt: timeOrLongAgo, by: orNull(named), reason: orNull(text) }),
  history: shape({ timeouts: count, deleted: count, held: count }),
});

export const myBan = shape<MyBan>({
  constellation: shape({ id, name: text }),
  reason: orNull(text),
  createdAt: timeOrLongAgo,
  appealFrom: orNull(time),
  appeal: orNull(shape({ status: text, reply: orNull(text) })),
});
