import { type ReactNode, useId } from "react";
import styles from "./Hint.module.css";

interface Texts {
  error?: string;
  help?: string;
  /** An error is read out as soon as it shows. */
  aloud?: boolean;
}

/** The line under a field: what is wrong with it, else what it is for. */
export function Hint({ id, error, help, aloud }: Texts & { id?: string }) {
  if (!error && !help) return null;
  return (
    <p
      id={id}
      role={error && aloud ? "alert" : undefined}
      className={error ? styles.error : styles.help}
    >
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
  aloud,
  children,
}: Texts & { children: (marks: Marks) => ReactNode }) {
  const id = useId();
  return (
    <div className={styles.hinted}>
      {children({ "aria-invalid": !!error, "aria-describedby": error || help ? id : undefined })}
      <Hint id={id} error={error} help={help} aloud={aloud} />
    </div>
  );
}
