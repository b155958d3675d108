// What a player chooses for a new character.
import type {
  SrdBackground,
  SrdBuilderData,
  SrdClass,
  SrdItem,
  SrdSpecies,
  SrdSubspecies,
} from "./reference";
import type { SheetSpell } from "./sheet";
import type { AbilityBonuses, AbilityScores, CreatureSize, Skill } from "./vocabulary";

/** At an Ability Score Improvement. */
export type AsiChoice = { kind: "asi"; plus: AbilityBonuses } | { kind: "feat"; featId: string };

/** The average of the hit die for each level after the first, or what was rolled, from the second on. */
export type HpChoice = "average" | number[];

interface PickedIds {
  speciesId: string;
  subId: string | null;
  classId: string;
  backgroundId: string;
}

export interface BuildChoices extends PickedIds {
  subclassId: string | null;
  level: number;
  /** Before anything raises them. */
  base: AbilityScores;
  /** What the background gives, or the free ones of a species. */
  bonus: AbilityBonuses;
  asi: AsiChoice[];
  /** Those that were picked: others come with species and background. */
  skills: Skill[];
  hp: HpChoice;
  spells: SheetSpell[];
  equipment: SrdItem[];
  /** Beside that of the background. */
  gold: number;
  alignment: string;
  /** In place of that of the species. */
  size?: CreatureSize;
}

export interface Picks {
  species: SrdSpecies | null;
  sub: SrdSubspecies | null;
  cls: SrdClass | null;
  bg: SrdBackground | null;
}

const byId = <Entry extends { id: string }>(
  list: readonly Entry[] | undefined,
  id: string | null,
) => list?.find((entry) => entry.id === id) ?? null;

export function pickFrom(data: SrdBuilderData, ids: PickedIds): Picks {
  const species = byId(data.species, ids.speciesId);
  return {
    species,
    sub: byId(species?.subs, ids.subId),
    cls: byId(data.classes, ids.classId),
    bg: byId(data.backgrounds, ids.backgroundId),
  };
}
