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

/** A stream went live, or a channel has a new video. */
export interface LiveCard {
  kind: "live" | "video";
  site: "twitch" | "kick" | "youtube";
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
