import { addNotice, setAnnouncement } from "../notices";
import type { Handlers } from "./handlers";

export const noticeHandlers: Handlers = {
  "notice:new": ({ notice }) => addNotice(notice),
  announcement: ({ announcement }) => setAnnouncement(announcement),
};
