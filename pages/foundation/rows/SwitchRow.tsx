import type { ReactNode } from "react";
import { Switch } from "../controls/Switch";
import { Row } from "./Row";

interface Props {
  label: ReactNode;
  about?: ReactNode;
  problem?: string | null;
  place?: string;
  /** Undefined until it is known. */
  on: boolean | undefined;
  disabled?: boolean;
  /** It rests until its last change is answered. */
  busy?: boolean;
  onChange: (on: boolean) => void;
}

export const SwitchRow = ({ on, disabled, busy, onChange, ...row }: Props) => (
  <Row {...row}>
    {(control) => (
      <Switch
        {...control}
        checked={on}
        disabled={disabled || busy}
        aria-busy={busy}
        onChange={onChange}
      />
    )}
  </Row>
);
