import { useCallback, useRef, useState } from "react";

/** Keeps a page open until its person has said that what they changed there may be lost. */
export function useLeaveGuard() {
  const isDirty = useRef(false);
  const [held, setHeld] = useState<{ leave: () => void }>();

  const onDirtyChange = useCallback((dirty: boolean) => {
    isDirty.current = dirty;
  }, []);

  function attempt(leave: () => void): void {
    if (isDirty.current) setHeld({ leave });
    else leave();
  }

  function onConfirm(): void {
    isDirty.current = false;
    setHeld(undefined);
    held?.leave();
  }

  const question = held && { onConfirm, onCancel: () => setHeld(undefined) };
  return { attempt, onDirtyChange, question };
}
