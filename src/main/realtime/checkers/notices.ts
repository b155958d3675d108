import { isRecord } from "../../../../bridge/checks";
import type { Announcement, TeamNotice } from "../../../../bridge/records/Notice";
import type { Checkers } from "./checker";

const LONGEST_NOTICE = 1000;
const LONGEST_ANNOUNCEMENT = 300;
const LONGEST_LINK_LABEL = 40;

/** Not for objects: one with a field "toString" would make `String` throw. */
const asText = (value: unknown) =>
  value === undefined || typeof value === "object" ? "" : String(value);

const isSecureLink = (value: unknown): value is string =>
  typeof value === "string" && URL.canParse(value) && new URL(value).protocol === "https:";

export function cleanNotice(value: unknown): TeamNotice | null {
  if (!isRecord(value)) return null;
  const { id, kind, body, createdAt, allowReply } = value;
  if (typeof id !== "string" || typeof body !== "string") return null;
  return {
    id,
    kind: typeof kind === "string" ? kind : "warning",
    body: body.slice(0, LONGEST_NOTICE),
    createdAt: asText(createdAt),
    allowReply: allowReply === true,
  };
}

export function cleanAnnouncement(value: unknown): Announcement | null {
  if (!isRecord(value)) return null;
  const { id, body, tone, linkUrl, linkLabel, createdAt, endsAt } = value;
  if (typeof id !== "string" || typeof body !== "string") return null;
  const hasLink = isSecureLink(linkUrl);
  return {
    id,
    body: body.slice(0, LONGEST_ANNOUNCEMENT),
    tone: tone === "important" ? tone : "info",
    linkUrl: hasLink ? linkUrl : null,
    linkLabel:
      hasLink && typeof linkLabel === "string" ? linkLabel.slice(0, LONGEST_LINK_LABEL) : null,
    createdAt: asText(createdAt),
    endsAt: typeof endsAt === "string" ? endsAt : null,
  };
}

export const noticeCheckers: Checkers = {
  "notice:new"(payload) {
    const notice = cleanNotice(payload.notice);
    return notice && { type: "notice:new", notice };
  },
  announcement: (payload) => ({
    type: "announcement",
    announcement: cleanAnnouncement(payload.announcement),
  }),
};
