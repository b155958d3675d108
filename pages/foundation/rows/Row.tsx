import { type ReactNode, useId } from "react";
import { Note } from "../controls/Note";
import styles from "./rows.module.css";

interface ControlProps {
  id: string;
  "aria-describedby"?: string;
}

interface Props {
  label: ReactNode;
  about?: ReactNode;
  /** Why the last change of it failed. */
  problem?: string | null;
  /** The dialog can be opened at it: "quiet-hours" for the element "settings-quiet-hours". */
  place?: string;
  /** The control stands under the words, as wide as the card. */
  wide?: boolean;
  /** The controls. What the label is to name takes these props. */
  children?: (control: ControlProps) => ReactNode;
}

/** A setting: what it is, and at its end what changes it. */
export function Row({ label, about, problem, place, wide, children }: Props) {
  const id = useId();
  const aboutId = `${id}-about`;
  return (
    <div id={place && `settings-${place}`} className={wide ? styles.wide : styles.row}>
      <div className={styles.words}>
        <label htmlFor={id}>{label}</label>
        {about && <p id={aboutId}>{about}</p>}
        {problem && <Note text={problem} />}
      </div>
      {children && (
        <div className={styles.controls}>
          {children({ id, "aria-describedby": about ? aboutId : undefined })}
        </div>
      )}
    </div>
  );
}
