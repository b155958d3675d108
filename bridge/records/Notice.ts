/** The longest reply to a notice. */
export const TEAM_REPLY_MAX = 1000;

/** A word to one person from the people who run the service. */
export interface TeamNotice {
  id: string;
  /** "warning", or a word of the server's. */
  kind: string;
  body: string;
  createdAt: string;
  allowReply: boolean;
}

/** Their word to everybody. */
export interface Announcement {
  id: string;
  body: string;
  tone: "info" | "important";
  /** Always an HTTPS address. */
  linkUrl: string | null;
  linkLabel: string | null;
  createdAt: string;
  endsAt: string | null;
}

export interface Notices {
  notices: TeamNotice[];
  announcement: Announcement | null;
}
