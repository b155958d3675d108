import { type ComponentProps, type ReactNode, useState } from "react";
import { EyeClosedIcon, EyeIcon } from "../icons/forms";
import styles from "./Field.module.css";
import { Labelled } from "./Labelled";

interface FieldProps extends Omit<ComponentProps<"input">, "id" | "onChange" | "value"> {
  label: ReactNode;
  value: string;
  onChange: (value: string) => void;
  /** A control inside the field, at its end. */
  trailing?: ReactNode;
}

/** One line of text under its label. */
export function Field({ label, onChange, trailing, ...input }: FieldProps) {
  return (
    <Labelled label={label}>
      {(id) => (
        <div className={styles.box}>
          <input id={id} onChange={(event) => onChange(event.target.value)} {...input} />
          {trailing}
        </div>
      )}
    </Labelled>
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

interface TextAreaProps extends Omit<ComponentProps<"textarea">, "id" | "onChange" | "value"> {
  label: ReactNode;
  small?: boolean;
  value: string;
  onChange: (value: string) => void;
}

/** Several lines of text under their label. */
export const TextArea = ({ label, small, onChange, ...area }: TextAreaProps) => (
  <Labelled label={label} small={small}>
    {(id) => (
      <textarea
        id={id}
        className={small ? styles.smallArea : styles.area}
        onChange={(event) => onChange(event.target.value)}
        {...area}
      />
    )}
  </Labelled>
);
