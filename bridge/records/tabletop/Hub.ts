import {
  amount,
  count,
  evenEmpty,
  flag,
  id,
  listOf,
  mapOf,
  number,
  oneOf,
  optional,
  or,
  orNull,
  type Reader,
  shape,
  text,
  time,
  UNFIT,
  wholeText,
} from "../../shape";

/** In characters. */
export const HUB_LIMITS = { title: 100, recap: 20_000, pitch: 300 } as const;

/** How far the party has come. */
export interface PartyProgress {
  level: number;
  /** Played before the campaign came to the table. */
  sessionsBefore: number;
}

/** What happened at the table in one session. */
export interface SessionStats {
  fights: number;
  /** How many of each, by their names. */
  defeated: Record<string, number>;
  /** Natural twenties. */
  crits: number;
  biggest: { name: string; amount: number } | null;
}

export type Coming = "yes" | "maybe" | "no";

export interface Rsvp {
  userId: string;
  answer: Coming;
}

/** One game night. */
export interface GameSession {
  id: string;
  number: number;
  title: string;
  /** Null while nobody has said when. */
  startsAt: string | null;
  /** It holds the story from before the campaign came to the table, and never happens. */
  before: boolean;
  recap: string;
  /** Until then only game masters see the recap. */
  recapPostedAt: string | null;
  stats: SessionStats;
  rsvps: Rsvp[];
}

export interface PartyMember {
  characterId: string;
  ownerId: string;
  name: string;
  portraitFileId: string | null;
  level: number;
}

export type QuestStatus = "open" | "done" | "failed";

export interface Quest {
  id: string;
  title: string;
  giver: string;
  detail: string;
  /** From the players. */
  hidden: boolean;
  status: QuestStatus;
  sort: number;
}

export type PartyCoins = Record<"cp" | "sp" | "ep" | "gp" | "pp", number>;

export interface LootItem {
  id: string;
  name: string;
  qty: number;
  notes: string;
  /** Of the campaign's own entry that it is. */
  homebrewId?: string;
}

/** What belongs to all of them. The server keeps it as one. */
export interface PartyLoot {
  coins: PartyCoins;
  items: LootItem[];
}

export type JournalKind = "npc" | "place" | "item" | "lore";

/** What a game master writes of somebody, of a place or a thing. */
export interface JournalWords {
  kind: JournalKind;
  name: string;
  /** What players know. */
  text: string;
  /** From the players. */
  hidden: boolean;
  /** Players never see them. */
  gmNotes: string;
  pictureFileId: string | null;
}

export interface JournalEntry extends JournalWords {
  id: string;
}

/** What a campaign keeps between its evenings, as far as its reader may know. */
export interface CampaignHub {
  /** In one line, what it is about. */
  pitch: string;
  bannerFileId: string | null;
  progress: PartyProgress;
  sessions: GameSession[];
  party: PartyMember[];
  quests: Quest[];
  loot: PartyLoot;
  journal: JournalEntry[];
}

const stats = evenEmpty(
  shape<SessionStats>({
    fights: count,
    defeated: mapOf(count),
    crits: count,
    biggest: orNull(shape({ name: or(text, ""), amount: or(number, 0) })),
  }),
);

const session = shape<GameSession>({
  id,
  number: count,
  title: or(text, ""),
  startsAt: orNull(time),
  before: or(flag, false),
  recap: or(wholeText, ""),
  recapPostedAt: orNull(time),
  stats,
  rsvps: listOf(shape<Rsvp>({ userId: id, answer: oneOf("yes", "maybe", "no") })),
});

const member = shape<PartyMember>({
  characterId: id,
  ownerId: or(id, ""),
  name: or(text, ""),
  portraitFileId: orNull(id),
  level: or(number, 1),
});

const quest = shape<Quest>({
  id,
  title: or(text, ""),
  giver: or(text, ""),
  detail: or(wholeText, ""),
  hidden: or(flag, false),
  status: or(oneOf("open", "done", "failed"), "open"),
  sort: or(number, 0),
});

/** The loot is written back whole: what this version does not know of it stays. */
const withRest =
  <Value>(read: Reader<Value>): Reader<Value> =>
  (value) => {
    const known = read(value);
    return known === UNFIT ? UNFIT : { ...Object(value), ...known };
  };

const coins = or(amount, 0);

const item = shape<LootItem>({
  id,
  name: or(text, ""),
  qty: or(number, 1),
  notes: or(wholeText, ""),
  homebrewId: optional(wholeText),
});

const partyLoot = evenEmpty(
  shape<PartyLoot>({
    coins: evenEmpty(withRest(shape({ cp: coins, sp: coins, ep: coins, gp: coins, pp: coins }))),
    items: listOf(withRest(item)),
  }),
);

const entry = shape<JournalEntry>({
  id,
  kind: or(oneOf("npc", "place", "item", "lore"), "lore"),
  name: or(text, ""),
  text: or(wholeText, ""),
  hidden: or(flag, false),
  gmNotes: or(wholeText, ""),
  pictureFileId: orNull(id),
});

export const hub = shape<CampaignHub>({
  pitch: or(text, ""),
  bannerFileId: orNull(id),
  progress: evenEmpty(shape({ level: or(number, 1), sessionsBefore: count })),
  sessions: listOf(session),
  party: listOf(member),
  quests: listOf(quest),
  loot: partyLoot,
  journal: listOf(entry),
});
