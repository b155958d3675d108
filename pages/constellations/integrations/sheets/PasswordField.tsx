import { PasswordField as Field } from "../../../foundation/controls/Field";

const PASSWORD_MAX = 200;

interface Props {
  value: string;
  onChange: (password: string) => void;
}

/** It lives in the sheet that it is typed into, and goes with it. */
export const PasswordField = (field: Props) => (
  <Field
    label="Your Nimbro password, to confirm"
    autoComplete="current-password"
    maxLength={PASSWORD_MAX}
    {...field}
  />
);
