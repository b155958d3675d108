// Brings a new character to the table.
import type { Character } from "../../../../bridge/records/tabletop/Character";
import type { CharacterSheet } from "../../rules/sheet";
import type { Cf } from "../cf";
import { api } from "../client";
import { character as readCharacter } from "../shapes/character";
import type { RawSheet } from "../sheets/patch";
import { withCharacter } from "../steps";

export const CHARACTER_NAME_MAX = 60;

export interface NewCharacter {
  kind: Character["kind"];
  /** Left out, a monster of the rules gives its own. */
  name?: string;
  /** Of a copy, with all that this version does not know. */
  sheet?: CharacterSheet | RawSheet;
  portraitFileId?: string;
  srdMonster?: string;
}

/** It is in the table by the time that it is given back. Null when it was refused. */
export async function createCharacter(cf: Cf, body: NewCharacter): Promise<Character | null> {
  const { ctl, say } = cf.getState();
  const path = `/campfire/campaigns/${ctl.campaignId}/characters`;
  const send = () => api.post(path, readCharacter, body);
  const answer = await ctl.change<Character>("new characters", { send, take: withCharacter }, say);
  return answer?.ok ? answer.data : null;
}
