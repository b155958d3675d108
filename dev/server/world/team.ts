// What passes between people and those who run the service.
import { randomUUID } from "node:crypto";
import type { ErrorReport } from "../../../bridge/records/ErrorReport";
import type { Announcement, Notices, TeamNotice } from "../../../bridge/records/Notice";
import type { ReportRequest } from "../../../bridge/records/Report";
import { messageFor } from "./chats/chat";
import { takeReport } from "./constellations/nightWatch/reports";
import { block } from "./friends";
import { type Person, personById } from "./people";
import { perWorld } from "./perWorld";
import { forbidden, invalid, orNotFound } from "./refusal";
import { push, pushToAll } from "./sessions";
import type { World } from "./world";

/** What people have sent to the team, oldest first. */
export interface TeamPost {
  reports: (ReportRequest & { by: string; about: string })[];
  replies: { by: string; noticeId: string; body: string }[];
  errorReports: (ErrorReport & { by?: string })[];
}

/**
 * There is one announcement per world, and a new one takes the place of the last.
 */
const banner = perWorld(() => ({ announcement: null as Announcement | null }));

export function noticesOf(world: World, { notices }: Person): Notices {
  const { announcement } = banner(world);
  // The end is tested whenever somebody asks; the stored announcement stays as it is. One without
  // `endsAt` doesn't run out, and one whose end is this very moment is already over.
  const isOver = !!announcement?.endsAt && Date.parse(announcement.endsAt) <= Date.now();
  return { notices, announcement: isOver ? null : announcement };
}

/**
 * `more` is spread last, so it can change the kind or allow a reply. Without it, the notice is a
 * warning, and `replyToNotice` refuses an answer to it.
 */
export function sendNotice(world: World, to: Person, body: string, more?: Partial<TeamNotice>) {
  const createdAt = world.clock.stamp();
  const notice = { id: randomUUID(), kind: "warning", body, createdAt, allowReply: false, ...more };
  to.notices.push(notice);
  push(world, to, "notice:new", { notice });
  return notice;
}

export function dismissNotice(me: Person, id: string): void {
  // The list is replaced by a new one, so don't hold on to the old array. An unknown id changes
  // nothing.
  me.notices = me.notices.filter((notice) => notice.id !== id);
}

/** A notice that is answered counts as seen. */
export function replyToNotice(world: World, me: Person, noticeId: string, body: string): void {
  const notice = orNotFound(me.notices.find(({ id }) => id === noticeId));
  if (!notice.allowReply) throw forbidden("This notice takes no reply.");
  // The reply is kept before the notice is dismissed. Since dismissing removes it from the list,
  // the same notice can't be answered a second time.
  world.teamPost.replies.push({ by: me.username, noticeId, body });
  dismissNotice(me, noticeId);
}

/** Shows the words to everybody; null takes them down. */
export function announce(world: World, body: string | null, more?: Partial<Announcement>): void {
  const plain = { tone: "info", linkUrl: null, linkLabel: null, endsAt: null } as const;
  const announcement =
    body === null
      ? null
      : { id: randomUUID(), body, createdAt: world.clock.stamp(), ...plain, ...more };
  // Stored as well as pushed, so that `noticesOf` can give it to those who ask later. With null,
  // the push tells open apps to take the old one down.
  banner(world).announcement = announcement;
  pushToAll(world, world.people.values(), "announcement", { announcement });
}

export function report(world: World, me: Person, request: ReportRequest): void {
  const { messageId, userId = "" } = request;
  const message = messageId ? messageFor(world, me, messageId) : null;
  // With a message, its sender is the one reported, whatever `userId` says. `userId` counts only
  // when no message is found or named.
  const about = personById(world, message?.senderId ?? userId);
  if (about === me) throw invalid("You can't report yourself.");
  // `by` and `about` come after the spread, so nothing in the request can replace them. The post
  // keeps usernames, not ids or the people themselves.
  world.teamPost.reports.push({ ...request, by: me.username, about: about.username });
  if (message) takeReport(world, me, message, request.reason);
  // Blocking comes last, after the report has been stored and passed on.
  if (request.block) block(world, me, about);
}
