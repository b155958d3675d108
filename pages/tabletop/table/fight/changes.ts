// What people change in the order of turns. What needs no dice shows at once.
import type { Combat, Fighter } from "../../../../bridge/records/tabletop/Combat";
import { stepFight } from "../../basics/actions/fight";
import { editToken } from "../../basics/actions/tokens";
import type { Cf } from "../../basics/cf";
import { hasFighter } from "./fighter";

/**
 * Starts a fight with everybody on the map, or lets those roll who have come to it since. `revealed` are
 * hidden creatures that join: players see them from now on.
 */
export async function rollInitiative(cf: Cf, revealed: readonly string[] = []): Promise<void> {
  await Promise.all(revealed.map((id) => editToken(cf, id, () => ({ layer: "tokens" }))));
  await stepFight(cf, ({ combat }) => {
    if (!combat) return { op: "start" };
    return revealed.length > 0 ? { op: "add", tokenIds: [...revealed] } : null;
  });
  await stepFight(cf, { op: "rollAll" });
}

type Change = Partial<Pick<Fighter, "init">> | Partial<Pick<Fighter, "hidden">>;

const changed =
  (tokenId: string, change: Change) =>
  (fight: Combat): Combat => ({
    ...fight,
    entries: fight.entries.map((each) =>
      each.tokenId === tokenId ? { ...each, ...change } : each,
    ),
  });

export function setInitiative(cf: Cf, tokenId: string, init: number | null): void {
  void stepFight(
    cf,
    ({ combat }) => (hasFighter(combat, tokenId) ? { op: "set", tokenId, init } : null),
    changed(tokenId, { init }),
  );
}

export function setFighterHidden(cf: Cf, tokenId: string, hidden: boolean): void {
  void stepFight(
    cf,
    ({ combat }) => (hasFighter(combat, tokenId) ? { op: "set", tokenId, hidden } : null),
    changed(tokenId, { hidden }),
  );
}

export function removeFighter(cf: Cf, tokenId: string): void {
  void stepFight(cf, ({ combat }) =>
    hasFighter(combat, tokenId) ? { op: "remove", tokenId } : null,
  );
}

const placeIn = ({ entries }: Combat, tokenId: string): number =>
  entries.findIndex((each) => each.tokenId === tokenId);

/** Whoever has the turn keeps it. */
function besideIn(fight: Combat, tokenId: string, otherId: string, isBelow: boolean): Combat {
  const [moved] = fight.entries.filter((each) => each.tokenId === tokenId);
  const others = fight.entries.filter((each) => each !== moved);
  const place = others.findIndex((each) => each.tokenId === otherId);
  if (!moved || place < 0) return fight;
  const next = { ...fight, entries: others.toSpliced(isBelow ? place + 1 : place, 0, moved) };
  return { ...next, turn: Math.max(0, placeIn(next, fight.current ?? "")) };
}

/**
 * To the place where another stands now. Once its turn has come, the order may be another: then it comes
 * to stand beside that one, and the rest stays as it is.
 */
export function moveFighter(cf: Cf, tokenId: string, otherId: string): void {
  const { combat } = cf.getState().t;
  if (!combat || tokenId === otherId) return;
  const isDown = placeIn(combat, tokenId) < placeIn(combat, otherId);
  void stepFight(
    cf,
    ({ combat: newest }) =>
      newest && hasFighter(newest, tokenId) && hasFighter(newest, otherId)
        ? { op: "reorder", tokenIds: newest.entries.map((each) => each.tokenId) }
        : null,
    (fight) => besideIn(fight, tokenId, otherId, isDown),
  );
}

/** By one place. */
export function stepFighter(cf: Cf, tokenId: string, by: -1 | 1): void {
  const { combat } = cf.getState().t;
  const other = combat?.entries[placeIn(combat, tokenId) + by];
  if (other && hasFighter(combat, tokenId)) moveFighter(cf, tokenId, other.tokenId);
}
