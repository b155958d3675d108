/** Notices and announcements from the team. */
export type NoticeEvent = never;
