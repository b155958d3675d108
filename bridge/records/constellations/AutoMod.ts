// What a constellation keeps out by itself, and what it has done so far.
import {
  count,
  flag,
  id,
  listOf,
  mapOf,
  number,
  oneOf,
  or,
  orNull,
  shape,
  text,
  time,
  timeOrLongAgo,
} from "../../shape";
import { type User, user } from "../User";

export interface AutoModSettings {
  wordsOn: boolean;
  /** A message with one of these waits for a look. */
  words: string[];
  linkGuardOn: boolean;
  slowModeOn: boolean;
  /** The seconds between two messages of one person, by the ids of nebulas. */
  slowMode: Record<string, number>;
  /** 0 lets everybody write at once. */
  newMemberWaitMinutes: number;
}

export interface AutoModLogEntry {
  id: string;
  action: "automod_hidden" | "automod_links" | "automod_wait";
  /** Whom it is about. */
  target: User | null;
  details: {
    nebulaName: string | null;
    word: string | null;
    /** "repeat" for one link in several nebulas, else it was many links at once. */
    rule: string | null;
    /** When somebody new may write. */
    until: string | null;
    /** The beginning of what was written. */
    preview: string | null;
    heldId: string | null;
  };
  createdAt: string;
  canUndo: boolean;
  undone: { by: User | null } | null;
}

export interface AutoModState {
  settings: AutoModSettings;
  canEdit: boolean;
  /** Those that can be slowed down. */
  nebulas: { id: string; name: string }[];
  /** The newest first. */
  log: AutoModLogEntry[];
}

const off = or(flag, false);
const words = orNull(text);

const logEntry = shape<AutoModLogEntry>({
  id,
  action: or(oneOf("automod_hidden", "automod_links"), "automod_wait"),
  target: orNull(user),
  details: (value) => details(Object(value)),
  createdAt: timeOrLongAgo,
  canUndo: off,
  undone: orNull(shape({ by: orNull(user) })),
});

const details = shape<AutoModLogEntry["details"]>({
  nebulaName: words,
  word: words,
  rule: words,
  until: orNull(time),
  preview: words,
  heldId: orNull(id),
});

export const autoModState = shape<AutoModState>({
  settings: shape<AutoModSettings>({
    wordsOn: off,
    words: listOf(text),
    linkGuardOn: off,
    slowModeOn: off,
    slowMode: mapOf(number),
    newMemberWaitMinutes: count,
  }),
  canEdit: off,
  nebulas: listOf(shape({ id, name: text })),
  log: listOf(logEntry),
});
