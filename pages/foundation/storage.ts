// The page's preferences, as JSON in its local storage, which may be damaged, full or locked.

/** Null where nothing is stored, or nothing that can be read. */
export function readStored(key: string): unknown {
  try {
    return JSON.parse(localStorage.getItem(key) ?? "null");
  } catch {
    return null;
  }
}

export function writeStored(key: string, value: unknown): void {
  try {
    localStorage.setItem(key, JSON.stringify(value));
  } catch {
    // The choice itself counts; it is only not remembered.
  }
}
