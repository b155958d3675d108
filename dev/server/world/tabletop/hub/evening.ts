// What happens at the table while a session goes on, for its chips and the draft of its recap.
import type { GameSession, SessionStats } from "../../../../../bridge/records/tabletop/Hub";
import { HOUR_MS } from "../../clock";
import type { World } from "../../world";
import type { Campaign } from "../campaign";
import type { Struck } from "../fight/blows";
import { characterOf } from "../sight";
import { keptOf } from "./kept";

/** Nobody plans when an evening ends. */
const LONGEST_MS = 12 * HOUR_MS;

export const noStats = (): SessionStats => ({ fights: 0, defeated: {}, crits: 0, biggest: null });

/** Notes it in the session that has begun last, as long as that may still be going on. */
export function noteTonight(
  world: World,
  campaign: Campaign,
  note: (stats: SessionStats) => void,
): void {
  const now = Date.parse(world.clock.stamp());
  const begun = (session: GameSession) => {
    const ago = now - Date.parse(session.startsAt ?? "");
    return !session.before && ago >= 0 && ago < LONGEST_MS;
  };
  const session = keptOf(campaign).sessions.findLast(begun);
  if (session) note(session.stats);
}

/** Also of one that the game master has let through. */
export function noteBlow(
  world: World,
  campaign: Campaign,
  { attacker, target, amount, wound }: Struck,
): void {
  noteTonight(world, campaign, (stats) => {
    if (attacker && amount && amount > (stats.biggest?.amount ?? 0))
      stats.biggest = { name: attacker.name || "Someone", amount };
    const isFoe = characterOf(campaign, target)?.kind !== "pc";
    const name = target.name || "Someone";
    if (isFoe && wound?.state === "defeated")
      stats.defeated[name] = (stats.defeated[name] ?? 0) + 1;
  });
}

/** A few sentences to start from. */
export function draftOf({ stats }: GameSession): string {
  const { fights, defeated, crits, biggest } = stats;
  const fallen = Object.entries(defeated).map(([name, count]) =>
    count > 1 ? `${count} × ${name}` : name,
  );
  const lines = [
    fights > 0 && `The party fought ${fights === 1 ? "once" : `${fights} times`}.`,
    fallen.length > 0 && `Defeated: ${fallen.join(", ")}.`,
    crits > 0 && `The dice showed ${crits === 1 ? "a natural 20" : `${crits} natural 20s`}.`,
    biggest && `The biggest hit was ${biggest.name}'s, for ${biggest.amount}.`,
  ].filter(Boolean);
  return lines.join(" ") || "A quiet evening: no fights, and not much rolled.";
}
