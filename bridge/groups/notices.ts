import { ask } from "../operation";
import type { Notices } from "../records/Notice";

/** Notices and announcements from the team. */
export const notices = {
  list: ask<[], Notices>(),
  seen: ask<[noticeId: string], null>(),
  reply: ask<[noticeId: string, body: string], null>(),
};
