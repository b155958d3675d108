/*
 * Words how long ago the Steam games were synced, and what to say once a sync is done.
 */
import { monthAndDay } from "../../../chat/basics/times";

/** When the games last came from Steam. */
export function syncedAgo(iso: string | null, now: number): string {
  if (!iso) return "not synced yet";
  const seconds = (now - Date.parse(iso)) / 1000;
  // A time ahead of now gives negative seconds and lands here too, while 100 seconds goes on to "1
  // minute ago".
  if (seconds < 90) return "synced just now";
  if (seconds < 3600) {
    const minutes = Math.floor(seconds / 60);
    return `synced ${minutes} ${minutes === 1 ? "minute" : "minutes"} ago`;
  }
  if (seconds < 86_400) return `synced ${Math.floor(seconds / 3600)} h ago`;
  return `synced ${monthAndDay(iso)}`;
}

export const gamesText = (count: number, written = String(count)) =>
  count === 1 ? "1 game" : `${written} games`;

/**
 * A count above 0 is reported even if publicGames is false.
 */
export const syncNotice = ({ count, publicGames }: { count: number; publicGames: boolean }) =>
  publicGames || count !== 0
    ? `Synced ${gamesText(count)} from Steam.`
    : "Steam didn't share any games. Check that your Game details are Public on Steam.";
