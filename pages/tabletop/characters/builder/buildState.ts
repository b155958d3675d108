// All that somebody chooses in the character builder, and what a choice undoes.
import type { AsiChoice, HpChoice } from "../../rules/choices";
import type { SrdBackground, SrdBuilderData, SrdClass, SrdItem } from "../../rules/reference";
import type { SheetSpell } from "../../rules/sheet";
import { emptyGear, type GearSelection } from "../../rules/startingGear";
import {
  type Ability,
  type AbilityBonuses,
  type AbilityScores,
  type Skill,
  scoresBy,
} from "../../rules/vocabulary";

/** The standard array, points to spend, or dice. */
export type ScoreMethod = "array" | "points" | "roll";

export interface BuildState {
  speciesId: string;
  subId: string | null;
  /** The one skill that a species lets its player choose. */
  speciesSkill: Skill | null;
  classId: string;
  subclassId: string | null;
  level: number;
  backgroundId: string;
  method: ScoreMethod;
  /** Which value of the pool each ability has, by its place. */
  assign: { [Name in Ability]?: number };
  points: AbilityScores;
  /** Six totals, once there are any. */
  rolled: number[];
  bonus: AbilityBonuses;
  asi: AsiChoice[];
  skills: Skill[];
  /** Where the class has no table of starting gear; each entry is one piece. */
  equipment: SrdItem[];
  gear: GearSelection;
  spells: SheetSpell[];
  name: string;
  alignment: string;
  hp: HpChoice;
}

/** What is to be different. A function makes it of the newest choices, for an answer that comes late. */
export type BuildChange = Partial<BuildState> | ((build: BuildState) => Partial<BuildState>);

/** What each step of the builder is given. */
export interface StepProps {
  data: SrdBuilderData;
  build: BuildState;
  set: (change: BuildChange) => void;
}

export const newBuild = (level: number): BuildState => ({
  speciesId: "",
  subId: null,
  speciesSkill: null,
  classId: "",
  subclassId: null,
  level,
  backgroundId: "",
  method: "array",
  assign: {},
  points: scoresBy(() => 8),
  rolled: [],
  bonus: {},
  asi: [],
  skills: [],
  equipment: [],
  gear: emptyGear(),
  spells: [],
  name: "",
  alignment: "",
  hp: "average",
});

export const pickSpecies =
  ({ rules, backgrounds }: SrdBuilderData, speciesId: string) =>
  (build: BuildState): Partial<BuildState> => {
    const background = backgrounds.find(({ id }) => id === build.backgroundId);
    // The free ones of the last species, which nobody would see any more.
    const isFree = rules === "2014" && !background?.abilities?.length;
    const isOther = speciesId !== build.speciesId;
    return { speciesId, subId: null, speciesSkill: null, ...(isOther && isFree && { bonus: {} }) };
  };

export const pickClass =
  ({ classes }: SrdBuilderData, { id: classId, hitDie }: Pick<SrdClass, "id" | "hitDie">) =>
  (build: BuildState): Partial<BuildState> => {
    const last = classes.find(({ id }) => id === build.classId);
    return {
      classId,
      subclassId: null,
      skills: [],
      spells: [],
      asi: [],
      ...(classId !== build.classId && { gear: emptyGear() }),
      // Hit points that were rolled with other dice.
      ...(last && last.hitDie !== hitDie && { hp: "average" as const }),
    };
  };

export const pickBackground = ({ id, abilities = [] }: SrdBackground): Partial<BuildState> => {
  const [first, second] = abilities;
  const bonus = abilities.length === 3 && first && second ? { [first]: 2, [second]: 1 } : {};
  return { backgroundId: id, bonus };
};
