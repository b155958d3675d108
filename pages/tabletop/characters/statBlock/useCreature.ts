import { useState } from "react";
import { useAfterChange } from "../../../foundation/useAfterChange";
import { type StatBlockOf, useCf } from "../../basics/cf";
import { useFound } from "../../basics/reference";
import { characterBy, sheetOf } from "../../basics/sheets/sheetOf";
import { rulesOf } from "../../rules/rulesSets";
import type { Creature } from "./creature";
import { findMonster } from "./monster";

/** One of the campaign, as it is now. Null for one that has gone. */
function useOwnCreature(of: StatBlockOf): Creature | null {
  const character = useCf(({ t }) =>
    "characterId" in of ? characterBy(t, of.characterId) : undefined,
  );
  const sheet = sheetOf(character);
  if (!character?.full || !sheet) return null;
  const { name, srdMonster: slug } = character;
  return { name, sheet, slug, character, rerolled: null };
}

/** One of the rules. Null while it is looked up. */
function useMonster(of: StatBlockOf, rerolled: number | null): Creature | null {
  const rules = useCf(({ t }) => rulesOf(t.campaign.settings));
  const say = useCf((table) => table.say);
  const question = "slug" in of ? { slug: of.slug, rules } : null;
  const { answer, problem } = useFound(question, findMonster, 0);
  useAfterChange(problem, () => problem && say(problem));
  if (!answer) return null;
  const { slug, name, sheet } = answer;
  const hp = rerolled === null ? sheet.hp : { ...sheet.hp, current: rerolled, max: rerolled };
  return { name, sheet: { ...sheet, hp }, slug, character: null, rerolled };
}

/** Whose numbers they are, with a way to keep the hit points that were rolled for a monster of the rules. */
export function useCreature(of: StatBlockOf) {
  const [rerolled, setRerolled] = useState<number | null>(null);
  const monster = useMonster(of, rerolled);
  const own = useOwnCreature(of);
  return [own ?? monster, setRerolled] as const;
}
