import { useBusy } from "../../foundation/answers/useBusy";
import { uploadScene } from "../basics/actions/scenes";
import { useCfStore } from "../basics/cf";

/** For a button that adds a map. It rests until that is there. */
export function useMapUpload() {
  const cf = useCfStore();
  const [isBusy, run] = useBusy();
  return {
    "aria-busy": isBusy,
    disabled: isBusy,
    onClick: () => void run(() => uploadScene(cf)),
  };
}
