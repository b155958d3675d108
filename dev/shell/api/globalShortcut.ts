import { offer } from "./offer";

/** What the app does when a key is pressed, whoever has the keyboard. */
export const globalKeys = {
  held: new Map<string, () => void>(),
  /** Those that another program holds. */
  taken: new Set<string>(),
};

export const globalShortcut = offer<Electron.GlobalShortcut>()({
  register(accelerator, onPress) {
    if (globalKeys.taken.has(accelerator) || globalKeys.held.has(accelerator)) return false;
    globalKeys.held.set(accelerator, onPress);
    return true;
  },
  unregister: (accelerator) => void globalKeys.held.delete(accelerator),
});
