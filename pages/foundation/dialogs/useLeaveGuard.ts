import { type RefObject, useCallback, useRef, useState } from "react";
import { hasWritten } from "../layers/ways";

/**
 * Keeps a page open until its person has said that what they changed there may be lost. The page says so by
 * `onDirtyChange`, or what has been written in `place` says so itself.
 */
export function useLeaveGuard(place?: RefObject<HTMLElement | null>) {
  const isDirty = useRef(false);
  const [held, setHeld] = useState<{ leave: () => void }>();

  const onDirtyChange = useCallback((dirty: boolean) => {
    isDirty.current = dirty;
  }, []);

  function attempt(leave: () => void): void {
    if (isDirty.current || (place?.current && hasWritten(place.current))) setHeld({ leave });
    else leave();
  }

  function onConfirm(): void {
    isDirty.current = false;
    setHeld(undefined);
    held?.leave();
  }

  /** For the dialog that the page is in. */
  const closing = (onClose: () => void) => ({
    onClose: () => attempt(onClose),
    onLeave: (goOn: () => void) =>
      attempt(() => {
        onClose();
        goOn();
      }),
  });

  const question = held && { onConfirm, onCancel: () => setHeld(undefined) };
  return { attempt, closing, onDirtyChange, question };
}
