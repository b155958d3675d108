import type { MouseEvent } from "react";
import { useBusy } from "../../foundation/answers/useBusy";
import { passFocusUp } from "../../foundation/rows/passFocus";
import { useFocusBack } from "../../foundation/useFocusBack";
import { uploadScene } from "../basics/actions/scenes";
import { useCfStore } from "../basics/cf";

/** For a button that adds a map. It rests until that is there. */
export function useMapUpload() {
  const cf = useCfStore();
  const [isBusy, run] = useBusy();
  const ref = useFocusBack(isBusy);
  return {
    ref,
    "aria-busy": isBusy,
    disabled: isBusy,
    onClick({ currentTarget }: MouseEvent<HTMLElement>): void {
      // That for the first map goes with it.
      passFocusUp(currentTarget);
      void run(() => uploadScene(cf));
    },
  };
}
