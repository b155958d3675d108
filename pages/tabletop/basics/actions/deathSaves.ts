// What a character without hit points rolls to stay alive.
import { or, shape, text } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../cf";
import { api } from "../client";
import { roll } from "../shapes/table";

const saved = shape({ outcome: or(text, ""), roll });

export interface DeathSave {
  /** Of the server's: "success", "failure", "stable", "dead" or "revived". */
  outcome: string;
  total: number;
}

/** Null when nothing was rolled. */
export async function rollDeathSave(cf: Cf, characterId: string): Promise<DeathSave | null> {
  const path = `/campfire/characters/${characterId}/death-save`;
  const answer = await answerOf(api.post(path, saved), cf.getState().say);
  return answer?.ok ? { outcome: answer.data.outcome, total: answer.data.roll.total } : null;
}
