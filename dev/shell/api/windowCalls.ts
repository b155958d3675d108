// Plays what the package `koffi` reaches on Windows: the functions of the system that look at windows.
import type { LibraryHandle } from "koffi";

export function load(library: string): LibraryHandle {
  throw new Error(`"${library}" is not played here`);
}
