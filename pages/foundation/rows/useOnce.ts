import type { MouseEvent } from "react";
import { useBusy } from "../answers/useBusy";
import { passFocusUp } from "./passFocus";

export interface Press {
  disabled: boolean;
  onClick: (event: MouseEvent<HTMLElement>) => void;
}

/**
 * One thing at a time, by buttons that go with what they do:
 *
 *     const { once, busy } = useOnce();
 *     <Button {...once(remove)} aria-busy={busy}>Remove</Button>
 */
export function useOnce() {
  const [busy, run, leave] = useBusy();
  const once = (work: Parameters<typeof run>[0]): Press => ({
    disabled: busy,
    onClick({ currentTarget }) {
      passFocusUp(currentTarget);
      void run(work);
    },
  });
  return { once, busy, run, leave };
}
