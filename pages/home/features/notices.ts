import { noticeHandlers } from "../state/events/notices";
import { refreshNotices } from "../state/notices";
import type { Feature } from "./feature";

/** What the team has to say. */
export const notices: Feature = {
  loads: [refreshNotices],
  events: noticeHandlers,
};
