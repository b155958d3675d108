import type { ComponentProps, KeyboardEvent } from "react";
import { giveKeysBack, takeStrayKeys } from "../layers/strayKeys";
import { isWritingKey } from "../platform";
import { Dialog } from "./Dialog";
import { useDeafStart } from "./useDeafStart";

const PRESSING_KEYS = ["Enter", " "];

type Props = Omit<ComponentProps<typeof Dialog>, "role" | "staysOnPress" | "onKeyDown">;

/** Comes while somebody is at something else, and takes all keys until it is answered. */
export function UnaskedDialog(props: Props) {
  useDeafStart();

  function keepKey(event: KeyboardEvent): void {
    // The window's shortcuts belong to what lies below.
    event.stopPropagation();
    if (!(event.target instanceof HTMLButtonElement)) return;
    // Whoever types a letter here had only paused: the space after it must press nothing.
    if (isWritingKey(event) && event.key !== " ") takeStrayKeys();
    // A key that was held down before its button had the focus is not meant for that.
    if (event.repeat && PRESSING_KEYS.includes(event.key)) event.preventDefault();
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
