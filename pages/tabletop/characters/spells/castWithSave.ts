/*
 * Sends a spell that its targets save against to the server, with the caster's save DC worked out
 * here from the sheet. The character's id stays out of the request body.
 */
import { nothing } from "../../../../bridge/shape";
import { answerOf } from "../../../foundation/answers/session";
import type { Cf } from "../../basics/cf";
import { api } from "../../basics/client";
import { sheetBy } from "../../basics/sheets/sheetOf";
import { spellSaveDc } from "../../rules/numbers";
import type { Ability } from "../../rules/vocabulary";

interface SaveCast {
  characterId: string;
  casterTokenId: string;
  targetTokenIds: string[];
  ability: Ability;
  damage: string;
  half: boolean;
}

/** The server rolls the saves. False when it was not even asked. */
export async function castWithSave(cf: Cf, { characterId, ...cast }: SaveCast): Promise<boolean> {
  const { ctl, say } = cf.getState();
  // Flushing comes first, and the state is read afresh after it, so the DC comes from the sheet as
  // it stands then.
  if (!(await ctl.sheets.flush(characterId))) return false;
  const dc = spellSaveDc(sheetBy(cf.getState().t, characterId));
  const path = `/campfire/campaigns/${ctl.campaignId}/save-spell`;
  await answerOf(api.post(path, nothing, { ...cast, dc, name: "Spell" }), say);
  return true;
}
