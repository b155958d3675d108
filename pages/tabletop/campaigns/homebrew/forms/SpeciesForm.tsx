import { mapOf, number } from "../../../../../bridge/shape";
import type { RulesSet } from "../../../rules/rulesSets";
import { ABILITIES } from "../../../rules/vocabulary";
import { traitsOf } from "../data";
import { traitLines } from "../lines";
import { Amount, type FormProps, OneOf, Row } from "./fields";
import { TextsField } from "./TextsField";

const SIZES = ["small", "medium", "large"].map((value) => ({ value, label: value }));
const bonusesOf = mapOf(number);

export const SpeciesForm = ({ rules, ...form }: FormProps & { rules: RulesSet }) => (
  <>
    <Row columns={3}>
      <OneOf label="Size" name="size" options={SIZES} usual="medium" {...form} />
      <Amount label="Speed" name="speed" min={0} max={120} {...form} />
      <Amount label="Darkvision" name="darkvision" min={0} max={300} step={30} {...form} />
    </Row>
    {rules === "2014" && <Bonuses {...form} />}
    <TextsField
      label="Traits (one per line, “Name: what it does”)"
      items={traitsOf(form.data.traits)}
      notation={traitLines}
      onChange={(traits) => form.onChange({ traits })}
    />
  </>
);

function Bonuses({ data, onChange }: FormProps) {
  const bonuses = bonusesOf(data.bonuses);
  return (
    <Row columns={6}>
      {ABILITIES.map((ability) => (
        <Amount
          key={ability}
          label={ability.toUpperCase()}
          name={ability}
          min={-2}
          max={3}
          data={bonuses}
          onChange={(changes) => onChange({ bonuses: { ...bonuses, ...changes } })}
        />
      ))}
    </Row>
  );
}
