import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { useBuilder } from "../../../basics/reference";
import { choiceOf } from "../../../rules/reading";
import type { RulesSet } from "../../../rules/rulesSets";
import { featuresOf } from "../data";
import { featureLines } from "../lines";
import { type FormProps, LongText } from "./fields";
import { TextsField } from "./TextsField";

/** Also for a class that these rules don't have. */
const NONE = { value: "", label: "", disabled: true };

export function SubclassForm({ rules, ...form }: FormProps & { rules: RulesSet }) {
  const { data, onChange } = form;
  const classes = useBuilder(rules)?.classes ?? [];
  const ids = classes.map(({ id }) => id);
  return (
    <>
      <Labelled small label="Class">
        {(id) => (
          <Select
            id={id}
            options={[NONE, ...classes.map(({ id, name }) => ({ value: id, label: name }))]}
            value={choiceOf(data.classId, ids, NONE.value)}
            onChange={(classId) => onChange({ classId })}
          />
        )}
      </Labelled>
      <LongText label="Summary" name="summary" rows={2} {...form} />
      <TextsField
        label="Features (one per line, “3 Name: what it does” starting with the level)"
        items={featuresOf(data.features)}
        notation={featureLines}
        onChange={(features) => onChange({ features })}
      />
    </>
  );
}
