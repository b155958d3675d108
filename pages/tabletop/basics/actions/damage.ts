// Hits that wait for the game master.
import { nothing } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { api } from "../client";
import type { Step } from "../steps";

export type Decision = { op: "apply"; amount?: number } | { op: "skip" };

const without =
  (id: string): Step =>
  (table) => ({ ...table, pending: table.pending.filter((hit) => hit.id !== id) });

/** A hit goes on waiting while it may still be decided about. */
export async function decideDamage(cf: Cf, id: string, { op, ...body }: Decision): Promise<void> {
  const { ctl, say } = cf.getState();
  const send = () => api.post(`/campfire/pending/${id}/${op}`, nothing, body);
  const answer = await ctl.change(`damage ${id}`, { send, take: without(id) }, say);
  if (answer?.ok === false && answer.error === "not_found") ctl.add(without(id));
}
