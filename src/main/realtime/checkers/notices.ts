import type { Announcement, TeamNotice } from "../../../../bridge/records/Notice";
import type { Checkers } from "./checker";
import { fieldsOf, isString, text, textOrNull } from "./fields";

const LONGEST_NOTICE = 1000;
const LONGEST_ANNOUNCEMENT = 300;
const LONGEST_LINK_LABEL = 40;

/** Not for objects: one with a field "toString" would make `String` throw. */
const asText = (value: unknown) =>
  value === undefined || typeof value === "object" ? "" : String(value);

const isSecureLink = (value: unknown): value is string =>
  isString(value) && URL.parse(value)?.protocol === "https:";

export function cleanNotice(value: unknown): TeamNotice | null {
  const { id, kind, body, createdAt, allowReply } = fieldsOf(value);
  if (!isString(id) || !isString(body)) return null;
  return {
    id,
    kind: textOrNull(kind) ?? "warning",
    body: text(body, LONGEST_NOTICE),
    createdAt: asText(createdAt),
    allowReply: allowReply === true,
  };
}

export function cleanAnnouncement(value: unknown): Announcement | null {
  const { id, body, tone, linkUrl, linkLabel, createdAt, endsAt } = fieldsOf(value);
  if (!isString(id) || !isString(body)) return null;
  const hasLink = isSecureLink(linkUrl);
  return {
    id,
    body: text(body, LONGEST_ANNOUNCEMENT),
    tone: tone === "important" ? tone : "info",
    linkUrl: hasLink ? linkUrl : null,
    linkLabel: hasLink ? textOrNull(linkLabel, LONGEST_LINK_LABEL) : null,
    createdAt: asText(createdAt),
    endsAt: textOrNull(endsAt),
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
