// What the page says of the alerts.
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { LiveAlertsView } from "../../../../bridge/records/constellations/LiveAlerts";
import type { AlertSite } from "../../../../bridge/records/MessageCards";

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

export function agoText(time: string | null, now = Date.now()): string {
  if (!time) return "no alerts yet";
  const seconds = (now - Date.parse(time)) / 1000;
  if (seconds < HOUR) return `last alert ${Math.max(1, Math.floor(seconds / MINUTE))} min ago`;
  if (seconds < DAY) return `last alert ${Math.floor(seconds / HOUR)} h ago`;
  const days = Math.floor(seconds / DAY);
  return days === 1 ? "last alert yesterday" : `last alert ${days} days ago`;
}

type Named = Pick<Role, "id" | "name">;

/** One whose role has gone calls "@a role". */
export const pingName = (roles: readonly Named[], ping: string): string =>
  ping === "everyone" || ping === "here"
    ? `@${ping}`
    : `@${roles.find(({ id }) => id === ping)?.name ?? "a role"}`;

export const pingText = (roles: readonly Named[], ping: string | null): string =>
  ping ? `pings ${pingName(roles, ping)}` : "no ping";

/** What can be typed to find a channel. */
export const sampleAddress = (site: AlertSite, { youtubeHandles }: LiveAlertsView["sites"]) =>
  ({
    twitch: "twitch.tv/nightgarden",
    kick: "kick.com/nightgarden",
    youtube: youtubeHandles ? "youtube.com/@nightgarden" : "youtube.com/channel/UC…",
  })[site];
