/*
 * Draws a small play badge in the colour of the video's site, with the site's name as its label.
 */
import { WATCH_SITE_NAMES, type WatchSite } from "../../../../bridge/watchSites";

/**
 * A site added to WatchSite won't compile without a colour here. The near-black one also gets a
 * pale outline below.
 */
const FILLS: Record<WatchSite, string> = {
  youtube: "#ff3b30",
  twitch: "#9146ff",
  vimeo: "#17d5ff",
  dailymotion: "#0d0d0d",
  kick: "#53fc18",
};

/** Where a video comes from. */
export const SiteMark = ({ site }: { site: WatchSite }) => (
  <svg viewBox="0 0 18 13" width={18} height={13} role="img" aria-label={WATCH_SITE_NAMES[site]}>
    <rect width="18" height="13" rx="3.5" fill={FILLS[site]} />
    {site === "dailymotion" && (
      <rect x=".5" y=".5" width="17" height="12" rx="3" fill="none" stroke="#fff" opacity=".5" />
    )}
    <path d="M7 3.6v5.8l5-2.9z" fill={site === "kick" ? "#0b0e0f" : "#fff"} />
  </svg>
);
