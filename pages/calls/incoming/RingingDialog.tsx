import { type ComponentProps, type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { Dialog } from "../../foundation/dialogs/Dialog";
import { takeKeys } from "../../foundation/layers/stack";
import styles from "./RingingDialog.module.css";

/** Somebody who is typing as it appears must not answer by that. */
const DEAF_MS = 600;

const PRESSING_KEYS = ["Enter", " "];

type Props = Pick<ComponentProps<typeof Dialog>, "aria-label" | "children" | "onClose">;

/** Nobody has asked for it: it lies over whatever is open, or opens later, and takes all keys. */
export function RingingDialog(props: Props) {
  const giveKeysBack = useRef(() => {});
  useLayoutEffect(() => {
    const stop = takeKeys(() => {});
    const timer = setTimeout(stop, DEAF_MS);
    giveKeysBack.current = stop;
    return () => {
      clearTimeout(timer);
      stop();
    };
  }, []);

  function keepKey(event: KeyboardEvent): void {
    // The window's shortcuts belong to what lies below.
    event.stopPropagation();
    // A key that was held down before its button had the focus is not meant for that.
    const isHeld = event.repeat && PRESSING_KEYS.includes(event.key);
    if (isHeld && event.target instanceof HTMLButtonElement) event.preventDefault();
  }

  return (
    <Dialog
      onTop
      staysOnPress
      role="alertdialog"
      className={styles.box}
      onKeyDown={keepKey}
      // Whoever presses something in it means it.
      onPointerDown={() => giveKeysBack.current()}
      {...props}
    />
  );
}
