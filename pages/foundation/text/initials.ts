/** Of an app: of the first two words, or the first two letters of a single one. Faces have their own. */
export function initialsOf(name: string): string {
  const words = name.trim().split(/\s+/);
  const letters = words.length > 1 ? words.map((word) => [...word][0]) : [...name.trim()];
  return letters.slice(0, 2).join("").toUpperCase();
}
