import type { ComponentProps } from "react";
import { Field } from "../../foundation/controls/Field";

/** Asks whose account it is. A form that has it begins there. */
export function IdentifierField(field: Omit<ComponentProps<typeof Field>, "label">) {
  return (
    <Field
      label="Username or email"
      placeholder="yourname"
      autoComplete="username"
      autoFocus
      spellCheck={false}
      {...field}
    />
  );
}
