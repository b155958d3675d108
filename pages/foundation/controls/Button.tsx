import type { ComponentProps } from "react";
import { useFocusBack } from "../useFocusBack";
import styles from "./Button.module.css";

interface Look {
  /**
   * "glow" for the one thing that a screen is for, "quiet" for what stands beside it, "danger" for
   * what can't be undone, "wary" for what asks before it comes to that.
   */
  look?: "glow" | "quiet" | "danger" | "wary";
  small?: boolean;
}

type Plain<Tag extends "button" | "a"> = Omit<ComponentProps<Tag>, "className">;

const classOf = ({ look = "glow", small }: Look) =>
  `${styles.button} ${styles[look]} ${small ? styles.small : ""}`;

/** With `aria-busy` it shows that its work is under way, after which the keyboard goes on from here. */
export function Button({ look, small, ...button }: Look & Plain<"button">) {
  const ref = useFocusBack(button["aria-busy"] === true && button.disabled === true);
  return <button ref={ref} type="button" className={classOf({ look, small })} {...button} />;
}

/** A button that reads like a link in the text around it. With `aria-busy` the keyboard goes on from it too. */
export function LinkButton(button: Plain<"button">) {
  const ref = useFocusBack(button["aria-busy"] === true);
  return <button ref={ref} type="button" className={styles.link} {...button} />;
}

/** A link that looks like a button. The host opens its address in the system's browser. */
export function OutsideLink({ look, small, ...link }: Look & Plain<"a">) {
  return <a target="_blank" rel="noreferrer" className={classOf({ look, small })} {...link} />;
}
