import type { SrdBuilderData, SrdSpell } from "../../../rules/reference";
import { sheetSpellFrom } from "../../../rules/spells";
import type { BuildState } from "../buildState";
import { workOut } from "../workOut";

/** A spell that was picked for a class comes late: by now there may be another one, or no more room. */
export const withSpell =
  (data: SrdBuilderData, classId: string, spell: SrdSpell) =>
  (build: BuildState): Partial<BuildState> => {
    const { spells } = build;
    if (build.classId !== classId || spells.some(({ slug }) => slug === spell.slug)) return {};
    const { toPick, picked } = workOut(data, build, null);
    const kind = spell.level === 0 ? "cantrips" : "spells";
    return picked[kind] < toPick[kind] ? { spells: [...spells, sheetSpellFrom(spell)] } : {};
  };
