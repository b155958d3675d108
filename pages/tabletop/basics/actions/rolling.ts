// Asks the server for dice.
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../cf";
import { cf as api } from "../client";
import { roll } from "../shapes/table";
import { withRoll } from "../steps";

/** An own roll leaves no more than these. */
const KEPT_AFTER_MINE = 200;
const LABEL_MAX = 100;

interface RollFor {
  label?: string;
  characterId?: string;
}

/** Whether it was rolled. The expression goes out as it is: the server reads it, and rolls. */
export async function rollDice(cf: Cf, expression: string, of: RollFor = {}): Promise<boolean> {
  const { t, isGm, share, ctl, say } = cf.getState();
  const { id, settings } = t.campaign;
  const isFixed = !isGm && settings.diceVisibility === "gm";
  const visibility = isFixed ? "gm" : share.mode;
  if (visibility === "whisper" && share.to.length === 0) {
    say("Pick who to whisper to (under the dice).");
    return false;
  }
  const { label, characterId } = of;
  const body = {
    expression,
    ...(label === undefined ? {} : { label: label.slice(0, LABEL_MAX) }),
    ...(characterId === undefined ? {} : { characterId }),
    visibility,
    ...(visibility === "whisper" ? { whisperTo: share.to } : {}),
  };
  const answer = await answerOf(api.post(`/campfire/campaigns/${id}/rolls`, roll, body), say);
  if (!answer?.ok) return false;
  ctl.add((table) => withRoll(table, answer.data, KEPT_AFTER_MINE));
  return true;
}
