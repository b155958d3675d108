interface Game {
  name: string;
  /** On its badge. */
  short: string;
  color?: string;
}

const GAMES = new Map<string, Game>([
  ["fivem", { name: "FiveM", short: "FiveM", color: "#c2410c" }],
  ["redm", { name: "RedM", short: "RedM", color: "#9f1239" }],
  ["minecraft", { name: "Minecraft", short: "MC", color: "#15803d" }],
]);

/** A game that is newer than this app goes by its word. */
export const gameOf = (word: string): Game =>
  GAMES.get(word) ?? { name: word, short: word.slice(0, 2).toUpperCase() };
