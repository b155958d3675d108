import { Labelled } from "../../../../foundation/controls/Labelled";
import { NumberField } from "../../../../foundation/controls/NumberField";

interface Props {
  label: string;
  value: number;
  disabled?: boolean;
  onChange: (level: number) => void;
}

export const LevelField = ({ label, ...field }: Props) => (
  <Labelled label={label}>
    {(id) => <NumberField<never> id={id} min={1} max={20} empty={1} {...field} />}
  </Labelled>
);
