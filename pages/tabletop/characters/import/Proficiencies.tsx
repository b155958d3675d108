import type { Dispatch, SetStateAction } from "react";
import { toggled } from "../../../foundation/toggled";
import { ABILITIES, ABILITY_NAMES, SKILLS } from "../../rules/vocabulary";
import { Chip } from "../../table/Chip";
import { stepSkill } from "../stepSkill";
import styles from "./CopiedFields.module.css";
import type { Copied } from "./quickSheet";

interface Props {
  copied: Pick<Copied, "saves" | "skills">;
  onChange: Dispatch<SetStateAction<Copied>>;
}

export function Proficiencies({ copied: { saves, skills }, onChange }: Props) {
  return (
    <>
      <fieldset className={styles.group}>
        <legend>Saving throws you’re proficient in</legend>
        {ABILITIES.map((ability) => (
          <Chip
            key={ability}
            isOn={saves.includes(ability)}
            onClick={() => onChange((old) => ({ ...old, saves: toggled(old.saves, ability) }))}
          >
            {ABILITY_NAMES[ability]}
          </Chip>
        ))}
      </fieldset>
      <fieldset className={styles.group}>
        <legend>Skills (tap twice for expertise)</legend>
        {SKILLS.map(({ id, name }) => (
          <Chip
            key={id}
            isOn={skills[id] !== undefined}
            onClick={() => onChange((old) => ({ ...old, skills: stepSkill(old.skills, id) }))}
          >
            {skills[id] === 2 ? `${name} ★` : name}
          </Chip>
        ))}
      </fieldset>
    </>
  );
}
