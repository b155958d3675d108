import { type ReactNode, useId } from "react";
import styles from "./fields.module.css";

interface Texts {
  error?: string;
  help?: string;
}

/** The line under a field: what is wrong with it, else what it is for. */
export function Hint({ id, error, help }: Texts & { id?: string }) {
  if (!error && !help) return null;
  return (
    <p id={id} className={error ? styles.error : styles.help}>
      {error || help}
    </p>
  );
}

interface Marks {
  "aria-invalid": boolean;
  "aria-describedby"?: string;
}

/** A control over its hint. It is handed the marks that tie the two together. */
export function Hinted({
  error,
  help,
  children,
}: Texts & { children: (marks: Marks) => ReactNode }) {
  const id = useId();
  return (
    <div className={styles.hinted}>
      {children({ "aria-invalid": !!error, "aria-describedby": error || help ? id : undefined })}
      <Hint id={id} error={error} help={help} />
    </div>
  );
}
