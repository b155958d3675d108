// What the page says of the alerts.
import type { Role } from "../../../../bridge/records/constellations/ConstellationDetail";
import type { LiveAlertsView } from "../../../../bridge/records/constellations/LiveAlerts";
import type { AlertSite } from "../../../../bridge/records/MessageCards";
import { daysAgo } from "../../basics/ago";

export const agoText = (time: string | null, now: number): string =>
  time ? `last alert ${daysAgo(time, now)}` : "no alerts yet";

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
