// What the server's player page says. Each site's player behind it has its own ways, so nothing is relied on.
import {
  amount,
  flag,
  number,
  oneOf,
  optional,
  or,
  type Reader,
  shape,
  text,
  wholeText,
} from "../../../../bridge/shape";
import { WATCH_SITE_NAMES, WATCH_SITES, type WatchSite } from "../../../../bridge/watchSites";
import { PLAYER_STATES, type PlayerReport } from "./report";
import type { SyncCommand } from "./sync";

/** For somebody who looks for a fault. The page makes nothing else of it. */
interface PlayerDiag {
  site?: WatchSite | "other";
  mode?: string;
  /** What the site's player said last, and how many seconds ago. */
  from?: string;
  ago?: number;
  count?: number;
  /** Seconds without a word from it. */
  since?: number;
  listens?: number;
  reloads?: number;
}

interface PlayerEvent extends PlayerReport {
  nimbro: "watch";
  ev: "loaded" | "ready" | "state" | "diag" | "error";
  /** The site's player can't be steered exactly. */
  limited?: boolean;
  title: string;
  diag?: PlayerDiag;
  code: string | number;
}

export type PlayerCommand =
  | Exclude<SyncCommand, { cmd: "volume" }>
  | { cmd: "load"; site: WatchSite; videoId: string; start: number; play: boolean }
  | { cmd: "volume"; volume?: number; muted?: boolean }
  | { cmd: "duration"; duration: number };

/** Marks the messages of both sides. */
export const marked = (command: PlayerCommand) => ({ nimbro: "watch", ...command });

const code: Reader<string | number> = (value) =>
  typeof value === "number" ? value : wholeText(value);

export const playerEvent = shape<PlayerEvent>({
  nimbro: oneOf("watch"),
  ev: oneOf("loaded", "ready", "state", "diag", "error"),
  state: or(oneOf(...PLAYER_STATES), "unstarted"),
  time: or(number, 0),
  duration: or(amount, 0),
  muted: or(flag, false),
  limited: optional(flag),
  title: or(text, ""),
  diag: optional(
    shape<PlayerDiag>({
      site: (site) => (site === undefined ? site : or(oneOf(...WATCH_SITES), "other")(site)),
      mode: optional(text),
      from: optional(text),
      ago: optional(number),
      count: optional(number),
      since: optional(number),
      listens: optional(number),
      reloads: optional(number),
    }),
  ),
  code: or(code, ""),
});

/** One line of all that is known about a player. */
export function playerDetails(
  diag: PlayerDiag | null,
  isReady: boolean,
  { state, time, duration }: PlayerReport,
): string {
  const ready = isReady ? "ready" : "not ready";
  if (!diag) return `player: ${ready} · no word from the player page yet`;
  const { site = "youtube", mode = "?", from, ago = -1, count = 0, since = 0 } = diag;
  const { listens = 0, reloads } = diag;
  const name = site === "other" ? "site" : WATCH_SITE_NAMES[site];
  const length = duration ? ` of ${Math.round(duration)} s` : "";
  return [
    `player: ${ready} (${mode})`,
    from && ago >= 0
      ? `${name} last said "${from}" ${ago} s ago (${count} messages)`
      : `nothing from ${name} in ${since} s`,
    `listening sent ${listens}×`,
    reloads ? `reloaded ${reloads}×` : "",
    `state ${state}, ${time.toFixed(1)} s${length}`,
  ]
    .filter(Boolean)
    .join(" · ");
}
