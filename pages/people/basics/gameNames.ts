// Three texts are made from a game's name. They look alike, and each has a purpose of its own.

const KEY_MAX = 120;

/** The name as the server compares it. Its steps are the server's own, in their order. */
export const gameKey = (name: string) =>
  name
    .normalize("NFKC")
    .replace(/[™®©]/g, "")
    .toLowerCase()
    .replace(/\s+/g, " ")
    .trim()
    .slice(0, KEY_MAX);

const firstSign = (word: string) => [...word][0] ?? "";

/** What a cover shows that has no picture: "HA" for "Half-Life: Alyx" would be "HA" too, but by its own way. */
export function coverInitials(name: string): string {
  const words = name.replace(/[^\p{L}\p{N}\s]/gu, "").match(/\S+/g) ?? [];
  return words.slice(0, 2).map(firstSign).join("").toUpperCase() || "?";
}

/** For a mark in a line of text: "MIN" for "Minecraft", "HA" for "Half-Life: Alyx". */
export function gameInitials(name: string): string {
  const [first = "?", ...others] = name.match(/[^\s:]+/g) ?? [];
  const signs = others.length > 0 ? [first, ...others].map(firstSign) : [...first];
  return signs.slice(0, 3).join("").toUpperCase();
}
