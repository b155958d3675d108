import { ask } from "../operation";
import { type Notices, notices as noticesAnswer } from "../records/Notice";
import { evenEmpty, nothing } from "../shape";

/** Notices and announcements from the team. */
export const notices = {
  list: ask<[], Notices>(evenEmpty(noticesAnswer)),
  seen: ask<[noticeId: string], null>(nothing),
  reply: ask<[noticeId: string, body: string], null>(nothing),
};
