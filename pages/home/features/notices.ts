import { addNotice, refreshNotices, setAnnouncement } from "../state/notices";
import type { Feature } from "./feature";

/** What the team has to say. */
export const notices: Feature = {
  loads: [refreshNotices],
  events: {
    "notice:new": ({ notice }) => addNotice(notice),
    announcement: ({ announcement }) => setAnnouncement(announcement),
  },
};
