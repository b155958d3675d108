import type { SignedInDevice } from "../../../../bridge/records/Account";
import { timeAgo } from "../../../foundation/avatars/timeTexts";

const HOUR_MS = 3_600_000;

const APP_NAMES = new Map([
  ["ios", "Nimbro for iPhone & iPad"],
  ["android", "Nimbro for Android"],
  ["web", "Nimbro in a browser"],
]);

export const deviceAppName = (platform: string) => APP_NAMES.get(platform) ?? "Nimbro Desktop";

/** When somebody last used it. */
export function lastActive(
  { online, lastUsedAt }: Pick<SignedInDevice, "online" | "lastUsedAt">,
  now: number,
): string {
  if (online) return "Online now";
  if (now - Date.parse(lastUsedAt) < HOUR_MS) return "Active in the last hour";
  return `Active ${timeAgo(lastUsedAt, now)}`;
}

export const signedOutOf = (count: number) =>
  `Signed out of ${count} other ${count === 1 ? "device" : "devices"}.`;
