import type { ComponentProps, MouseEventHandler, ReactNode } from "react";
import { CfIcon } from "../../basics/icons";
import { InWords } from "../InWords";
import styles from "./Vital.module.css";

interface Props {
  icon?: ComponentProps<typeof CfIcon>["name"];
  value: ReactNode;
  label: string;
  /** In small type, below. */
  note?: string;
}

function Content({ icon, value, label, note }: Props) {
  return (
    <>
      <b>
        {icon && <CfIcon name={icon} size={16} />}
        {value}
      </b>
      <span>{label}</span>
      {note && <small>{note}</small>}
    </>
  );
}

/** A number that counts in every fight. */
export const Vital = (props: Props) => (
  <p className={styles.vital}>
    <Content {...props} />
  </p>
);

interface ButtonProps extends Props {
  /** What it is called, with its number. */
  name: string;
  title?: string;
  /** Keeps the focus of whoever has just spent the last. */
  disabled?: boolean;
  busy?: boolean;
  onPress: MouseEventHandler;
}

/** One that is rolled, or spent. */
export const VitalButton = ({ name, title, disabled, busy, onPress, ...content }: ButtonProps) => (
  <button
    type="button"
    title={title}
    aria-disabled={disabled || busy}
    data-spent={disabled}
    className={styles.vital}
    onClick={disabled ? undefined : onPress}
  >
    <InWords name={name}>
      <Content {...content} />
    </InWords>
  </button>
);
