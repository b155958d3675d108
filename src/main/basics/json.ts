/** An object as JSON; null when it can't be written, or when that takes more than `longest` characters. */
export function jsonWithin(value: object | null, longest: number): string | null {
  try {
    const text = JSON.stringify(value);
    return text.length <= longest ? text : null;
  } catch {
    return null;
  }
}
