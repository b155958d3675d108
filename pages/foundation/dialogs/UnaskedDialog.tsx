import { type ComponentProps, type KeyboardEvent, useLayoutEffect, useRef } from "react";
import { takeKeys } from "../layers/stack";
import { Dialog } from "./Dialog";

/** Somebody who is typing as it appears must not answer by that. */
const DEAF_MS = 600;

const PRESSING_KEYS = ["Enter", " "];

type Props = Omit<ComponentProps<typeof Dialog>, "role" | "staysOnPress" | "onKeyDown">;

/** Comes while somebody is at something else, and takes all keys until it is answered. */
export function UnaskedDialog(props: Props) {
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
      staysOnPress
      role="alertdialog"
      onKeyDown={keepKey}
      // Whoever presses something in it means it.
      onPointerDown={() => giveKeysBack.current()}
      {...props}
    />
  );
}
