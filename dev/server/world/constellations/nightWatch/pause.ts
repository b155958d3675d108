// While nobody new may come in.
import { MINUTE_MS } from "../../clock";
import type { Person } from "../../people";
import { perWorld } from "../../perWorld";
import { forbidden } from "../../refusal";
import type { World } from "../../world";
import { type Constellation, tellChanged } from "../constellation";
import { checkCan, isAhead } from "../rights";
import { note } from "./log";

/**
 * Keeps newcomers out of a constellation until a set time. pauseJoins stores when the pause ends,
 * checkOpen refuses while that end lies ahead, and reopenJoins removes it early. An end that has
 * passed may stay in the map: pausedUntil reads it as no pause, so no timer has to clear it.
 */
const ends = perWorld(() => new WeakMap<Constellation, string>());

/** Null while people may come. */
export function pausedUntil(world: World, constellation: Constellation): string | null {
  const end = ends(world).get(constellation) ?? null;
  return isAhead(end) ? end : null;
}

export function checkOpen(world: World, constellation: Constellation): void {
  if (pausedUntil(world, constellation))
    throw forbidden("Nobody can join right now. Try again a little later.");
}

const DOORKEEPERS = ["ban", "manageConstellation"];

/** By somebody, or else by the constellation itself. */
export function pauseJoins(
  world: World,
  constellation: Constellation,
  minutes: number,
  actor?: Person,
): string {
  if (actor) checkCan(constellation, actor, ...DOORKEEPERS);
  const end = world.clock.stamp(minutes * MINUTE_MS);
  // A new pause replaces the one before, even if it ends sooner.
  ends(world).set(constellation, end);
  // Without an actor nothing is noted here: countJoiner calls it that way and writes its own note
  // with the counts.
  if (actor) note(world, constellation, { action: "joins_locked", actor, details: { minutes } });
  tellChanged(world, constellation);
  return end;
}

export function reopenJoins(world: World, constellation: Constellation, actor: Person): void {
  checkCan(constellation, actor, ...DOORKEEPERS);
  if (!pausedUntil(world, constellation)) return;
  ends(world).delete(constellation);
  note(world, constellation, { action: "joins_unlocked", actor });
  tellChanged(world, constellation);
}
