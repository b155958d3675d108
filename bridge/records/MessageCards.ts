import {
  amount,
  count,
  flag,
  id,
  listOf,
  nullable,
  number,
  oneOf,
  optional,
  or,
  orNull,
  shape,
  text,
  textUpTo,
  time,
  wholeListOf,
  wholeText,
} from "../shape";

export interface Poll {
  question: string;
  /** A choice goes by its position here. `votes` holds user ids. */
  options: { text: string; votes: string[] }[];
  multi: boolean;
  closedAt: string | null;
}

export interface LinkPreview {
  url: string;
  siteName?: string | null;
  title: string;
  description?: string | null;
  /** Set when the server holds a picture. */
  image?: { width: number; height: number } | null;
}

/** Where people stream and post videos that constellations tell of. */
export const ALERT_SITES = ["twitch", "kick", "youtube"] as const;
export type AlertSite = (typeof ALERT_SITES)[number];

/** A stream went live, or a channel has a new video. */
export interface LiveCard {
  kind: "live" | "video";
  site: AlertSite;
  url: string;
  channelName: string;
  title: string;
  game?: string | null;
  viewers: number | null;
  /** The voice nebula in which the card offers to watch together. */
  watchNebulaId: string | null;
}

export interface ChatRoll {
  expression: string;
  label: string | null;
  total: number;
  breakdown: string;
  dice: { kept?: boolean; crit?: boolean; fumble?: boolean }[];
}

export interface BotButton {
  id: string;
  label: string;
  /** "primary", "danger", or any other word for the plain look. */
  style: string;
}

export const poll = shape<Poll>({
  question: text,
  options: wholeListOf(shape({ text, votes: listOf(id) })),
  multi: or(flag, false),
  closedAt: orNull(time),
});

export const linkPreview = shape<LinkPreview>({
  url: wholeText,
  siteName: nullable(text),
  title: or(text, ""),
  description: nullable(text),
  image: nullable(shape({ width: count, height: count })),
});

export const liveCard = shape<LiveCard>({
  kind: oneOf("live", "video"),
  site: oneOf(...ALERT_SITES),
  url: wholeText,
  channelName: text,
  title: or(text, ""),
  game: nullable(text),
  viewers: orNull(amount),
  watchNebulaId: orNull(id),
});

export const chatRoll = shape<ChatRoll>({
  expression: textUpTo(200),
  label: orNull(textUpTo(100)),
  total: number,
  breakdown: textUpTo(400),
  dice: listOf(
    shape({
      kept: optional(flag),
      crit: optional(flag),
      fumble: optional(flag),
    }),
    100,
  ),
});

export const botButton = shape<BotButton>({ id, label: text, style: or(text, "") });
