import { type ComponentProps, type ReactNode, useId, useState } from "react";
import { EyeClosedIcon, EyeIcon } from "../icons/forms";
import styles from "./Field.module.css";

interface FieldProps extends Omit<ComponentProps<"input">, "id" | "onChange" | "value"> {
  label: string;
  value: string;
  onChange: (value: string) => void;
  /** A control inside the field, at its end. */
  trailing?: ReactNode;
}

/** One line of text under its label. */
export function Field({ label, onChange, trailing, ...input }: FieldProps) {
  const id = useId();
  return (
    <div className={styles.field}>
      <label htmlFor={id}>{label}</label>
      <div className={styles.box}>
        <input id={id} onChange={(event) => onChange(event.target.value)} {...input} />
        {trailing}
      </div>
    </div>
  );
}

export function PasswordField(field: Omit<FieldProps, "type" | "trailing">) {
  const [shown, setShown] = useState(false);
  const eye = (
    <button
      type="button"
      className={styles.eye}
      aria-label={shown ? "Hide password" : "Show password"}
      aria-pressed={shown}
      onClick={() => setShown(!shown)}
    >
      {shown ? <EyeClosedIcon /> : <EyeIcon />}
    </button>
  );
  return <Field type={shown ? "text" : "password"} spellCheck={false} trailing={eye} {...field} />;
}
