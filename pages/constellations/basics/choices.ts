// What constellations are made of by those who run them: names, choices and limits.
import type { Visibility } from "../../../bridge/records/constellations/ConstellationCard";

export const CONSTELLATION_NAME_MAX = 40;
export const CONSTELLATION_DESCRIPTION_MAX = 300;
export const CONSTELLATION_TAGS_MAX = 5;
/** House rules, and the length of each. */
export const RULES_MAX = 10;
export const RULE_MAX = 200;
const CONSTELLATION_TAG_MAX = 20;
export const NEBULA_NAME_MAX = 32;
export const NEBULA_TOPIC_MAX = 120;
export const CATEGORY_NAME_MAX = 32;
export const JOIN_REQUEST_NOTE_MAX = 200;
/** To the front of the sidebar. */
export const SIDEBAR_PINS_MAX = 5;

export const ROLE_NAME_MAX = 24;
/** What a role can glow in. */
export const ROLE_COLOR_CHOICES = [
  { id: "violet", name: "Violet" },
  { id: "lagoon", name: "Lagoon" },
  { id: "green", name: "Green" },
  { id: "red", name: "Red" },
] as const;

/** For how long somebody may be kept from writing and talking. */
export const TIMEOUT_LENGTHS = [
  { id: "5m", name: "5 minutes", ms: 300_000 },
  { id: "1h", name: "1 hour", ms: 3_600_000 },
  { id: "1d", name: "1 day", ms: 86_400_000 },
  { id: "1w", name: "1 week", ms: 604_800_000 },
] as const;
export type TimeoutLength = (typeof TIMEOUT_LENGTHS)[number]["id"];

/** For how long a new link to a constellation works. */
export const LINK_LIFETIMES = [
  { id: "1d", name: "1 day", ms: 86_400_000 },
  { id: "7d", name: "7 days", ms: 604_800_000 },
  { id: "30d", name: "30 days", ms: 2_592_000_000 },
  { id: "never", name: "Never", ms: null },
] as const;
export type LinkLifetime = (typeof LINK_LIFETIMES)[number]["id"];
/** How often it may let somebody in, where that has a limit. */
export const LINK_USES_MAX = 1000;

/** How many people may speak on a stage at once. */
export const STAGE_SPEAKER_CHOICES = [5, 10, 25, 50];

/** After how many days without a reply trails and signals may close. */
export const CLOSE_DAYS_CHOICES = [1, 3, 7, 30];

/** What a message can be searched for beside its words. */
export const SEARCH_HAS = ["image", "link", "file"] as const;

export const CONSTELLATION_TYPES = [
  { id: "gaming", name: "Gaming" },
  { id: "study", name: "Study" },
  { id: "friends", name: "Friends & hangout" },
  { id: "music", name: "Music" },
  { id: "art", name: "Art & creative" },
  { id: "sports", name: "Sports" },
  { id: "tech", name: "Tech" },
  { id: "other", name: "Other" },
] as const;

/** For a `Select`. Who picks none leaves it open. */
export const TYPE_OPTIONS = [
  { value: "", label: "Pick one" },
  ...CONSTELLATION_TYPES.map(({ id, name }) => ({ value: id, label: name })),
];

/** Null for one that this version does not know. */
export const typeName = (type: string | null): string | null =>
  CONSTELLATION_TYPES.find(({ id }) => id === type)?.name ?? null;

export const VISIBILITY_LABELS: Record<Visibility, { name: string; what: string }> = {
  invite: { name: "Invite only", what: "Only people with an invite can join" },
  public: { name: "Public", what: "Listed in the directory · anyone can join" },
  approval: {
    name: "Public, approval needed",
    what: "Listed in the directory · a moderator lets people in",
  },
};

const TAG = /^[\p{L}\p{N}][\p{L}\p{N} '&+-]*$/u;

/** Null for what is no tag. */
export function cleanTag(raw: string): string | null {
  const tag = raw.normalize("NFKC").trim().toLowerCase().replace(/^#+/, "").replace(/\s+/g, " ");
  return tag.length <= CONSTELLATION_TAG_MAX && TAG.test(tag) ? tag : null;
}
