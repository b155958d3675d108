import type { ReactNode } from "react";
import { Switch } from "../../foundation/controls/Switch";
import { Row } from "./Row";

interface Props {
  label: ReactNode;
  about?: ReactNode;
  problem?: string | null;
  place?: string;
  /** Undefined until it is known. */
  on: boolean | undefined;
  disabled?: boolean;
  onChange: (on: boolean) => void;
}

export const SwitchRow = ({ on, disabled, onChange, ...row }: Props) => (
  <Row {...row}>
    {(control) => <Switch {...control} checked={on} disabled={disabled} onChange={onChange} />}
  </Row>
);
