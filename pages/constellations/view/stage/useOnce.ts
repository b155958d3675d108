import type { MouseEvent } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { passFocusUp } from "../../../foundation/rows/passFocus";

export interface Press {
  disabled: boolean;
  onClick: (event: MouseEvent<HTMLElement>) => void;
}

/** One thing at a time, by buttons that go with what they do. */
export function useOnce() {
  const [busy, run, leave] = useBusy();
  const once = (work: () => Promise<unknown>): Press => ({
    disabled: busy,
    onClick({ currentTarget }) {
      passFocusUp(currentTarget);
      void run(work);
    },
  });
  return { once, busy, run, leave };
}
