/** Notices and announcements from the team. */
export const notices = {};
