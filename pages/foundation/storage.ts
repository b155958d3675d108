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

/** A mark is a plain word, as "seen". Null where there is none, or none that can be read. */
export function readMark(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

export function writeMark(key: string, mark: string): void {
  try {
    localStorage.setItem(key, mark);
  } catch {
    // As above.
  }
}
