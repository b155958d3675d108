// The part of `system` in which keys reach the app while another program has the keyboard.
import { globalKeys } from "./api/globalShortcut";

export const globalKeyControls = {
  /** Answers whether the app took it: otherwise it goes to the program in front. */
  pressGlobalKey(accelerator: string): boolean {
    const onPress = globalKeys.held.get(accelerator);
    onPress?.();
    return onPress !== undefined;
  },
  /** Another program holds these from now on. */
  takeGlobalKeys(...accelerators: string[]): void {
    globalKeys.taken = new Set(accelerators);
  },
  heldGlobalKeys: () => [...globalKeys.held.keys()],
};
