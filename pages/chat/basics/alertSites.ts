// The sites of live alerts, as people know them.
import type { AlertSite } from "../../../bridge/records/MessageCards";
import { WATCH_SITE_NAMES } from "../../../bridge/watchSites";
import { SITE_LOOK } from "../../people/basics/friendsLive";

export const alertSiteName = (site: AlertSite): string => WATCH_SITE_NAMES[site];

/** White letters on the site's own colour, the same by day and by night. */
export const LOOK: Record<AlertSite, { letters: string; color: string }> = {
  twitch: { letters: "TW", color: SITE_LOOK.twitch.color },
  kick: { letters: "KI", color: SITE_LOOK.kick.color },
  youtube: { letters: "YT", color: "#c4302b" },
};
