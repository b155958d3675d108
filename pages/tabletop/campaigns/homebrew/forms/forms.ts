import type { ComponentType } from "react";
import type { HomebrewKind } from "../../../../../bridge/records/tabletop/Homebrew";
import type { RulesSet } from "../../../rules/rulesSets";
import { BackgroundForm } from "./BackgroundForm";
import { FeatForm } from "./FeatForm";
import type { FormProps } from "./fields";
import { ItemForm } from "./ItemForm";
import { MonsterForm } from "./MonsterForm";
import { SpeciesForm } from "./SpeciesForm";
import { SpellForm } from "./SpellForm";
import { SubclassForm } from "./SubclassForm";

export const FORMS: Record<HomebrewKind, ComponentType<FormProps & { rules: RulesSet }>> = {
  item: ItemForm,
  spell: SpellForm,
  monster: MonsterForm,
  species: SpeciesForm,
  subclass: SubclassForm,
  background: BackgroundForm,
  feat: FeatForm,
};
