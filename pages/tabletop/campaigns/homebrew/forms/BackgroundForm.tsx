import { toggled } from "../../../../foundation/toggled";
import { Section } from "../../../characters/Section";
import type { RulesSet } from "../../../rules/rulesSets";
import { ABILITIES, SKILLS } from "../../../rules/vocabulary";
import { Chip } from "../../../table/Chip";
import { picksOf, raisesOne } from "../data";
import { type FormProps, LongText, Words } from "./fields";
import styles from "./fields.module.css";

const ABILITIES_MAX = 3;
const ABILITY_CHIPS = ABILITIES.map((id) => ({ id, name: id.toUpperCase() }));

export const BackgroundForm = ({ rules, ...form }: FormProps & { rules: RulesSet }) => (
  <>
    <Section plain title="Skills">
      <Picks of="skills" options={SKILLS} {...form} />
    </Section>
    {rules === "2024" && (
      <Section
        plain
        title="Abilities it can raise (pick three)"
        aside={
          <span role="status">
            {raisesOne(form.data) && "One alone can’t take the whole bonus."}
          </span>
        }
      >
        <Picks of="abilities" options={ABILITY_CHIPS} most={ABILITIES_MAX} {...form} />
      </Section>
    )}
    <Words label="Tools" name="tools" {...form} />
    <LongText label="Description" name="text" rows={4} {...form} />
  </>
);

interface PicksProps extends FormProps {
  /** Under which the data has them. */
  of: "skills" | "abilities";
  options: readonly { id: string; name: string }[];
  most?: number;
}

function Picks({ of, options, most = Infinity, data, onChange }: PicksProps) {
  const picked = picksOf(data[of]);
  return (
    <div className={styles.chips}>
      {options.map(({ id, name }) => {
        const isOn = picked.includes(id);
        return (
          <Chip
            key={id}
            isOn={isOn}
            disabled={!isOn && picked.length >= most}
            onClick={() => onChange({ [of]: toggled(picked, id) })}
          >
            {name}
          </Chip>
        );
      })}
    </div>
  );
}
