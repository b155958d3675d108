// Three texts that are made from a game's name, each for a purpose and by a rule of its own.

const KEY_MAX = 120;

/**
 * Finds a game by its name among those that were played. The server makes its keys by these steps, in
 * this order.
 */
export const gameKey = (name: string) =>
  name
    .normalize("NFKC")
    .replace(/[™®©]/g, "")
    .toLowerCase()
    .replace(/\s+/g, " ")
    .trim()
    .slice(0, KEY_MAX);

const firstSign = (word: string) => [...word][0] ?? "";

/** Stands where a cover is missing: "HL" for "Harbor Lights Roleplay". */
export function coverInitials(name: string): string {
  const words = name.replace(/[^\p{L}\p{N}\s]/gu, "").match(/\S+/g) ?? [];
  return words.slice(0, 2).map(firstSign).join("").toUpperCase() || "?";
}

/** Names the game on a small badge, where there is never a cover: "MIN" for "Minecraft". */
export function gameInitials(name: string): string {
  const [first = "?", ...others] = name.match(/[^\s:]+/g) ?? [];
  const signs = others.length > 0 ? [first, ...others].map(firstSign) : [...first];
  return signs.slice(0, 3).join("").toUpperCase();
}
