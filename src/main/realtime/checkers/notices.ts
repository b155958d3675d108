import type { NoticeEvent } from "../../../../bridge/records/events/notices";
import { announcement, teamNotice } from "../../../../bridge/records/Notice";
import { orNull, shape } from "../../../../bridge/shape";
import type { Checkers } from "./checker";

export const noticeCheckers: Checkers<NoticeEvent> = {
  "notice:new": shape({ notice: teamNotice }),
  announcement: shape({ announcement: orNull(announcement) }),
};
