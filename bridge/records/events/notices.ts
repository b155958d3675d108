import type { Announcement, TeamNotice } from "../Notice";

/** Notices and announcements from the team. */
export type NoticeEvent =
  | { type: "notice:new"; notice: TeamNotice }
  /** Null takes the announcement down. */
  | { type: "announcement"; announcement: Announcement | null };
