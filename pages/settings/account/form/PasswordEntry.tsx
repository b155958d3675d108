import type { ComponentProps, ReactNode } from "react";
import { PasswordField } from "../../../foundation/controls/Field";
import { Hinted } from "../../../foundation/controls/Hint";

const PASSWORD_MAX = 128;

interface Props extends ComponentProps<typeof PasswordField> {
  error?: string;
  /** Between the field and what is wrong with it. */
  children?: ReactNode;
}

/** A password, over what is wrong with it. Another description gives way to that. */
export const PasswordEntry = ({ error, children, ...field }: Props) => (
  <Hinted aloud error={error}>
    {(marks) => (
      <>
        <PasswordField
          autoComplete="current-password"
          maxLength={PASSWORD_MAX}
          {...field}
          {...(error && marks)}
        />
        {children}
      </>
    )}
  </Hinted>
);
