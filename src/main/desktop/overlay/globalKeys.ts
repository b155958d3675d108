// Keys that reach the app while a game has the keyboard.
import { globalShortcut } from "electron";

let held: string[] = [];

function take(key: string, onPress: () => void): boolean {
  try {
    const taken = globalShortcut.register(key, onPress);
    if (!taken) console.warn(`[overlay] ${key} is taken by another app`);
    return taken;
  } catch (error) {
    console.warn(`[overlay] couldn't use ${key}`, error);
    return false;
  }
}

/** Holds these and no others. One that can't be had is tried again with the next call. */
export function holdKeys(wanted: Map<string, () => void>): void {
  const kept = held.filter((key) => wanted.has(key));
  for (const key of held) if (!wanted.has(key)) globalShortcut.unregister(key);
  const taken = [...wanted].filter(([key, onPress]) => !kept.includes(key) && take(key, onPress));
  held = [...kept, ...taken.map(([key]) => key)];
}
