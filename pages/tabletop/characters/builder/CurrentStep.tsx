import type { SrdItem } from "../../rules/reference";
import type { StepProps } from "./buildState";
import { EquipmentStep } from "./gear/EquipmentStep";
import { StartingGear } from "./gear/StartingGear";
import { AbilityStep } from "./steps/AbilityStep";
import { BackgroundStep } from "./steps/BackgroundStep";
import { ClassStep } from "./steps/ClassStep";
import { NameStep } from "./steps/NameStep";
import { SkillStep } from "./steps/SkillStep";
import { SpeciesStep } from "./steps/SpeciesStep";
import { SpellStep } from "./steps/SpellStep";
import type { usePortrait } from "./usePortrait";
import type { StepName, WorkedOut } from "./workOut";

interface Props extends StepProps {
  name: StepName | undefined;
  worked: WorkedOut;
  /** Null while they are loading. */
  items: readonly SrdItem[] | null;
  portrait: ReturnType<typeof usePortrait>;
}

export function CurrentStep({ name, worked, items, portrait, ...step }: Props) {
  const { cls, bg, gearTable, gear } = worked;
  switch (name) {
    case "Species":
      return <SpeciesStep {...step} />;
    case "Class":
      return <ClassStep {...step} />;
    case "Background":
      return <BackgroundStep {...step} />;
    case "Ability scores":
      return <AbilityStep {...step} worked={worked} />;
    case "Skills":
      return <SkillStep {...step} />;
    case "Equipment":
      return gearTable && gear && items ? (
        <StartingGear
          {...step}
          table={gearTable}
          items={items}
          resolved={gear}
          className={cls?.name ?? ""}
          backgroundGold={bg?.gold ?? 0}
        />
      ) : (
        <EquipmentStep {...step} />
      );
    case "Spells":
      return <SpellStep {...step} worked={worked} />;
    case "Name and portrait":
      return (
        <NameStep
          build={step.build}
          set={step.set}
          portrait={portrait.address}
          isUploading={portrait.isUploading}
          onPortrait={() => void portrait.pick()}
          hitDie={cls?.hitDie ?? 8}
        />
      );
  }
}
