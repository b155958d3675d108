import { NoticeBars } from "../content/NoticeBars";
import { FirstGame, TeamNotices } from "../dialogs/notices";
import { noticeHandlers } from "../state/events/notices";
import { refreshNotices } from "../state/notices";
import type { Feature } from "./feature";

/** What the team has to say, and what the app itself has. */
export const notices: Feature = {
  loads: [refreshNotices],
  events: noticeHandlers,

  bars: { notices: NoticeBars },
  layers: { teamNotice: TeamNotices },
  news: { gameNotice: FirstGame },
};
