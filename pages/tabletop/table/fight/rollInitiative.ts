import { stepFight } from "../../basics/actions/fight";
import { editToken } from "../../basics/actions/tokens";
import type { Cf } from "../../basics/cf";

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
