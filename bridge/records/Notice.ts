import {
  flag,
  listOf,
  oneOf,
  or,
  orNull,
  type Reader,
  shape,
  textUpTo,
  UNFIT,
  when,
  wholeText,
} from "../shape";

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

/** Not for objects: one with a field "toString" would make `String` throw. */
const written: Reader<string> = (value) =>
  value === undefined || typeof value === "object" ? "" : String(value);

export const teamNotice = shape<TeamNotice>({
  id: wholeText,
  kind: or(wholeText, "warning"),
  body: textUpTo(1000),
  createdAt: written,
  allowReply: or(flag, false),
});

const secureLink = when<string>(
  (value) => typeof value === "string" && URL.parse(value)?.protocol === "https:",
);

const sentAnnouncement = shape<Announcement>({
  id: wholeText,
  body: textUpTo(300),
  tone: or(oneOf("important"), "info"),
  linkUrl: orNull(secureLink),
  linkLabel: orNull(textUpTo(40)),
  createdAt: written,
  endsAt: orNull(wholeText),
});

export const announcement: Reader<Announcement> = (value) => {
  const sent = sentAnnouncement(value);
  return sent === UNFIT || sent.linkUrl ? sent : { ...sent, linkLabel: null };
};

export const notices = shape<Notices>({
  notices: listOf(teamNotice),
  announcement: orNull(announcement),
});
