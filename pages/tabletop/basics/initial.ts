/** For somebody without a picture. A sign may be longer than one unit of text. */
export const initial = (name: string): string => [...name.trim()][0]?.toUpperCase() ?? "?";
