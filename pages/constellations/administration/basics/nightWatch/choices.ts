// What can be chosen where order is kept, in the order in which it is offered.
import type {
  AppealRule,
  BanWindow,
  MentionCapAction,
  Verification,
} from "../../../../../bridge/records/constellations/NightWatch";

/**
 * From loosest to strictest, and the order carries meaning: the text of "high" builds on that of
 * "medium". The type refuses an `id` that `Verification` does not have, but nothing complains when
 * a level is left out.
 */
export const VERIFICATION_LEVELS: readonly { id: Verification; name: string; what: string }[] = [
  { id: "off", name: "Off", what: "Anyone who joins" },
  { id: "low", name: "Low", what: "Their email is confirmed" },
  {
    id: "medium",
    name: "Medium",
    what: "Confirmed email and a Nimbro account at least 7 days old",
  },
  { id: "high", name: "High", what: "Medium, and in the constellation for at least 10 minutes" },
];

/**
 * Bare counts, as a number of joins reads well by itself; the spans of time around it need a
 * label.
 */
export const RAID_JOINS_CHOICES = [5, 10, 15, 25, 50, 100];

/**
 * In seconds, whatever unit the label uses: 300 is offered as "5 minutes".
 */
export const RAID_SECONDS_CHOICES = [
  { value: 10, label: "10 seconds" },
  { value: 30, label: "30 seconds" },
  { value: 60, label: "1 minute" },
  { value: 300, label: "5 minutes" },
];

/**
 * In days. "any age" has to be a number too, so it is 36 500 days, about a hundred years, which no
 * account reaches.
 */
export const RAID_ACCOUNT_DAYS_CHOICES = [
  { value: 1, label: "1 day" },
  { value: 7, label: "7 days" },
  { value: 30, label: "30 days" },
  { value: 36_500, label: "any age" },
];

/** In minutes. */
export const RAID_PAUSE_CHOICES = [
  { value: 10, label: "10 minutes" },
  { value: 30, label: "30 minutes" },
  { value: 60, label: "1 hour" },
  { value: 360, label: "6 hours" },
];

export const MENTION_CAP_CHOICES = [3, 5, 8, 10, 15, 20];

/**
 * The number in a value is minutes, so "timeout60" is the hour of its label.
 */
export const MENTION_CAP_THEN: readonly { value: MentionCapAction; label: string }[] = [
  { value: "block", label: "Just block it" },
  { value: "timeout10", label: "Time out 10 minutes" },
  { value: "timeout60", label: "Time out 1 hour" },
];

/**
 * `value` is what a ban takes as its `deleteWindow`; `ms` is the same span as a number. An hour is
 * 60 × 60 × 1000 = 3 600 000, and 7 days are 168 times that. With 0 the window is empty, so "none"
 * needs no case of its own.
 */
export const BAN_DELETE_WINDOWS: readonly { value: BanWindow; label: string; ms: number }[] = [
  { value: "none", label: "Keep all", ms: 0 },
  { value: "1h", label: "Last hour", ms: 3_600_000 },
  { value: "24h", label: "Last 24 h", ms: 86_400_000 },
  { value: "7d", label: "Last 7 days", ms: 604_800_000 },
];

/**
 * The wait of 7 days is only words here, and the log says it again in `APPEALS` of words.ts.
 * Change both together.
 */
export const APPEAL_CHOICES: readonly { value: AppealRule; label: string }[] = [
  { value: "now", label: "Can appeal right away" },
  { value: "later", label: "Can appeal after 7 days" },
  { value: "never", label: "No appeals" },
];

/**
 * Whole texts, not ids: the reason of a ban is free text, and `logLine` hands it back without
 * looking it up.
 */
export const QUICK_BAN_REASONS = ["Spam", "Harassment", "Spoilers", "Raid account"];

/** With the actions that each shows; the first shows all. */
export const MOD_LOG_FILTERS = [
  { id: "all", name: "Every action", actions: [] },
  {
    id: "bans",
    name: "Bans",
    actions: ["banned", "unbanned", "appeal_accepted", "appeal_denied"],
  },
  { id: "timeouts", name: "Time-outs", actions: ["timed_out", "timeout_removed"] },
  { id: "kicks", name: "Kicks", actions: ["kicked"] },
  {
    id: "deleted",
    name: "Deleted messages",
    actions: ["message_deleted", "messages_deleted"],
  },
  {
    id: "automod",
    name: "AutoMod",
    actions: [
      "automod_hidden",
      "automod_links",
      "automod_wait",
      "automod_mentions",
      "automod_raid",
      "automod_undo",
      "automod_kept",
      "automod_changed",
    ],
  },
  {
    id: "safety",
    name: "Safety",
    actions: [
      "joins_locked",
      "joins_unlocked",
      "raid_cleared",
      "raid_kicked",
      "safety_changed",
      "report_dismissed",
      "report_actioned",
    ],
  },
  {
    id: "roles",
    name: "Roles",
    actions: ["roles_changed", "role_created", "role_changed", "role_deleted"],
  },
  {
    id: "settings",
    name: "Settings",
    actions: [
      "settings_changed",
      "visibility_changed",
      "onboarding_changed",
      "nebula_deleted",
      "category_deleted",
      "ownership_transferred",
      "stage_started",
      "stage_ended",
      "follow_added",
      "follow_removed",
    ],
  },
] as const;

/**
 * Counted in days, as `LogQuery` wants them. There is no value for "without limit": the last one
 * asks for 180 days, so its label holds for as long as nothing older is kept.
 */
export const MOD_LOG_DAYS = [
  { value: 1, label: "Today" },
  { value: 7, label: "Last 7 days" },
  { value: 30, label: "Last 30 days" },
  { value: 180, label: "Everything kept" },
];
