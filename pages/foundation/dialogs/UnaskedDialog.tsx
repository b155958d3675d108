import type { ComponentProps, KeyboardEvent } from "react";
import { Dialog } from "./Dialog";
import { useDeafStart } from "./useDeafStart";

const PRESSING_KEYS = ["Enter", " "];

type Props = Omit<ComponentProps<typeof Dialog>, "role" | "staysOnPress" | "onKeyDown">;

/** Comes while somebody is at something else, and takes all keys until it is answered. */
export function UnaskedDialog(props: Props) {
  const giveKeysBack = useDeafStart();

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
      onPointerDown={giveKeysBack}
      {...props}
    />
  );
}
