// What people do in a fight. The server has its rules: it sorts, counts and says whose turn it is.
import type { Combat } from "../../../../bridge/records/tabletop/Combat";
import type { TableState } from "../../../../bridge/records/tabletop/TableState";
import { orNull, shape } from "../../../../bridge/shape";
import { reuse } from "../../../foundation/answers/reuse";
import type { Cf } from "../cf";
import { api } from "../client";
import { combat } from "../shapes/fight";

export type FightStep =
  | { op: "start" | "prev" | "next" | "end" | "dash" | "undoMove" }
  | { op: "add" | "reorder"; tokenIds: string[] }
  /** With `rest`, also for the players who have not rolled. */
  | { op: "rollAll"; rest?: true }
  | { op: "roll" | "remove"; tokenId: string }
  | { op: "set"; tokenId: string; init: number | null }
  | { op: "set"; tokenId: string; hidden: boolean }
  | { op: "legendary"; tokenId: string; cost: number };

const answered = shape<{ combat: Combat | null }>({ combat: orNull(combat) });

/**
 * One after the other. A step that depends on how the fight stands is made when its turn has come, from
 * the newest; null sends nothing. `show` is for what need not wait for the server: it sets, and never
 * toggles. Tells whether the server has taken it.
 */
export async function stepFight(
  cf: Cf,
  step: FightStep | ((newest: TableState) => FightStep | null),
  show?: (fight: Combat) => Combat,
): Promise<boolean> {
  const { ctl, t, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/combat`;
  // What I have just moved has moved before its turn ends, and before that is taken back.
  const moved = () => ctl.change(`token ${t.combat?.current}`, { send: async () => null });
  void ctl.change("fight", { send: moved });
  const answer = await ctl.change<{ combat: Combat | null }>(
    "fight",
    {
      show: show && ((t) => (t.combat ? { ...t, combat: show(t.combat) } : t)),
      async send(newest) {
        const body = typeof step === "function" ? step(newest) : step;
        return body && api.post(path, answered, body);
      },
      take: (t, news) => ({ ...t, combat: reuse(t.combat, news.combat) }),
    },
    say,
  );
  return answer?.ok === true;
}

/** Once: it can be asked for at several places. */
export const rollOwn = (cf: Cf, tokenId: string): Promise<boolean> =>
  stepFight(cf, ({ combat }) => {
    const fighter = combat?.entries.find((each) => each.tokenId === tokenId);
    return fighter?.init === null ? { op: "roll", tokenId } : null;
  });
