// What a character without hit points rolls to stay alive.
import { or, shape, text } from "../../../../bridge/shape";
import type { Cf } from "../cf";
import { api } from "../client";
import { roll } from "../shapes/table";

const saved = shape({ outcome: or(text, ""), roll });

export interface DeathSave {
  /** Of the server's: "success", "failure", "stable", "dead" or "revived". */
  outcome: string;
  total: number;
}

/** What is not saved yet goes first: it may have healed them. Null when nothing was rolled. */
export async function rollDeathSave(cf: Cf, characterId: string): Promise<DeathSave | null> {
  const { ctl, say } = cf.getState();
  if (!(await ctl.sheets.flush(characterId))) return null;
  const send = () => api.post(`/campfire/characters/${characterId}/death-save`, saved);
  const answer = await ctl.change(`character ${characterId}`, { send }, say);
  return answer?.ok ? { outcome: answer.data.outcome, total: answer.data.roll.total } : null;
}
