/*
 * Draws a setting whose control is a select. `SelectRow` keeps what the select needs and passes
 * the rest on to `Row`, which hands back the id and description that tie its label and text to the
 * `Select`.
 */
import type { ReactNode } from "react";
import { Select } from "../controls/Select";
import { Row } from "./Row";

interface Props<Value extends string | number> {
  label: ReactNode;
  about?: ReactNode;
  problem?: string | null;
  place?: string;
  options: readonly { value: Value; label: string; disabled?: boolean }[];
  value: Value;
  disabled?: boolean;
  onChange: (value: Value) => void;
}

export function SelectRow<Value extends string | number>(props: Props<Value>) {
  const { options, value, disabled, onChange, ...row } = props;
  return (
    <Row {...row}>
      {(control) => (
        <Select
          {...control}
          options={options}
          value={value}
          disabled={disabled}
          onChange={onChange}
        />
      )}
    </Row>
  );
}
