import type { ComponentProps } from "react";
import { useFocusBack } from "../useFocusBack";
import styles from "./Switch.module.css";

interface Props extends Omit<ComponentProps<"input">, "className" | "onChange" | "role" | "type"> {
  /** Undefined until it is known: then only an empty track stands in its place. */
  checked: boolean | undefined;
  onChange: (checked: boolean) => void;
}

const SWITCH = { type: "checkbox", role: "switch" };

/**
 * Turns something on and off at once. Name it with `aria-label`, or with the label of its `id`. One
 * that rests while its change is under way has `aria-busy`: the keyboard then goes on from it.
 */
export function Switch({ checked, onChange, ...input }: Props) {
  const ref = useFocusBack<HTMLInputElement>(input["aria-busy"] === true);
  if (checked === undefined) return <span className={styles.unknown} />;
  return (
    <input
      {...SWITCH}
      ref={ref}
      className={styles.switch}
      checked={checked}
      onChange={(event) => onChange(event.target.checked)}
      {...input}
    />
  );
}
