import { useState } from "react";
import { type SheetEditor, useSheet, useSheetEditor } from "../../basics/sheets/useSheetEditor";
import { signed } from "../../basics/signed";
import { skillBonus } from "../../rules/numbers";
import { SKILLS } from "../../rules/vocabulary";
import { EditToggle } from "../EditToggle";
import { Section } from "../Section";
import { stepSkill } from "../stepSkill";
import { CheckRow } from "./CheckRow";
import { Dot } from "./Dot";
import type { OverviewProps } from "./Overview";
import styles from "./Rows.module.css";
import { Senses } from "./Senses";

interface RowProps extends OverviewProps {
  skill: (typeof SKILLS)[number];
  /** Given while it is being changed. */
  change: SheetEditor["change"] | null;
}

const WORDS = ["not proficient", "proficient", "expertise"] as const;

export function Skills(props: OverviewProps) {
  const { canEdit, change } = useSheetEditor(props.characterId);
  const [isEditing, setEditing] = useState(false);
  const edit = canEdit && isEditing ? change : null;
  return (
    <Section
      title="Skills"
      aside={
        <>
          <span aria-hidden="true" className={styles.legend}>
            <Dot level={1} /> proficient <Dot level={2} /> expertise
          </span>
          {canEdit && <EditToggle on={isEditing} set={setEditing} what="skill proficiencies" />}
        </>
      }
    >
      <ul className={styles.skills} data-editing={edit !== null}>
        {SKILLS.map((skill) => (
          <SkillRow key={skill.id} skill={skill} {...props} change={edit} />
        ))}
      </ul>
      <Senses characterId={props.characterId} />
    </Section>
  );
}

function SkillRow({ characterId, rollCheck, skill, change }: RowProps) {
  const { id, name, ability } = skill;
  const bonus = useSheet(characterId, (sheet) => skillBonus(sheet, id));
  const level = useSheet(characterId, ({ skills }) => skills[id] ?? 0);
  const word = WORDS[level];

  const moveOn = () => change?.((sheet) => ({ ...sheet, skills: stepSkill(sheet.skills, id) }));

  return (
    <CheckRow
      level={level}
      bonus={bonus}
      name={
        change
          ? `${name}: ${word} (change)`
          : `Roll ${name} (${signed(bonus)}${level > 0 ? `, ${word}` : ""})`
      }
      onClick={change ? moveOn : () => void rollCheck(bonus, name)}
    >
      {name}
      <small>{ability.toUpperCase()}</small>
    </CheckRow>
  );
}
