// The fields from which the forms are made, each for one part of what an entry says.
import type { ReactNode } from "react";
import type { HomebrewData } from "../../../../../bridge/records/tabletop/Homebrew";
import { flag, or } from "../../../../../bridge/shape";
import { Checkbox } from "../../../../foundation/controls/Checkbox";
import { TextArea } from "../../../../foundation/controls/Field";
import { Labelled } from "../../../../foundation/controls/Labelled";
import { Select } from "../../../../foundation/controls/Select";
import { NumBox } from "../../../basics/boxes";
import { choiceOf } from "../../../rules/reading";
import { LineBox } from "../../../table/LineBox";
import { amountOf, wordsOf } from "../data";
import styles from "./fields.module.css";

export interface FormProps {
  data: HomebrewData;
  /** With what is new alone. */
  onChange: (changes: HomebrewData) => void;
}

interface FieldProps extends FormProps {
  label: string;
  /** Under which the data has it. */
  name: string;
}

interface RowProps {
  /** As many beside one another, however little room there is. */
  columns: 2 | 3 | 4 | 6;
  children: ReactNode;
}

export const Row = ({ columns, children }: RowProps) => (
  <div className={styles.row} style={{ gridTemplateColumns: `repeat(${columns}, minmax(0, 1fr))` }}>
    {children}
  </div>
);

export const Words = ({
  label,
  name,
  data,
  onChange,
  placeholder,
}: FieldProps & { placeholder?: string }) => (
  <Labelled small label={label}>
    {(id) => (
      <LineBox
        id={id}
        label={label}
        placeholder={placeholder}
        value={wordsOf(data[name])}
        onChange={(next) => onChange({ [name]: next })}
      />
    )}
  </Labelled>
);

export const LongText = ({ label, name, data, onChange, rows }: FieldProps & { rows: number }) => (
  <TextArea
    small
    label={label}
    rows={rows}
    value={wordsOf(data[name])}
    onChange={(next) => onChange({ [name]: next })}
  />
);

interface AmountProps extends FieldProps {
  min: number;
  max?: number;
  step?: number;
}

export const Amount = ({ label, name, data, onChange, ...limits }: AmountProps) => (
  <Labelled small label={label}>
    {(id) => (
      <NumBox
        free
        id={id}
        label={label}
        value={amountOf(data[name])}
        onChange={(next) => onChange({ [name]: next })}
        {...limits}
      />
    )}
  </Labelled>
);

export const Tick = ({ label, name, data, onChange }: FieldProps) => (
  <Checkbox checked={or(flag, false)(data[name])} onChange={(next) => onChange({ [name]: next })}>
    {label}
  </Checkbox>
);

interface OneOfProps<Value extends string | number> extends FieldProps {
  options: readonly { value: Value; label: string }[];
  /** Where the data says nothing of it. */
  usual: Value;
}

export function OneOf<Value extends string | number>(props: OneOfProps<Value>) {
  const { label, name, data, onChange, options, usual } = props;
  const values = options.map(({ value }) => value);
  return (
    <Labelled small label={label}>
      {(id) => (
        <Select
          id={id}
          options={options}
          value={choiceOf(data[name], values, usual)}
          onChange={(next) => onChange({ [name]: next })}
        />
      )}
    </Labelled>
  );
}
