// Which of the running programs is a game.
import type { CustomGame } from "../../../../bridge/records/GameState";
import { KNOWN_GAMES } from "./knownGames";

/** Their programs have another name with each version. */
const PATTERNS: [program: RegExp, title: string][] = [
  [/^fivem(_b\d+)?_(gta|game)process\.exe$/, "FiveM"],
  [/^redm(_b\d+)?_(gta|game)process\.exe$/, "RedM"],
];

const titleByPattern = (exe: string) => PATTERNS.find(([program]) => program.test(exe))?.[1];

/** Steam writes "Apex Legends™" where others write "Apex Legends". */
const bare = (name: string) => name.replace(/\s*[™®©]/g, "").toLowerCase();

export const isSameName = (one: string, other: string): boolean => bare(one) === bare(other);

export const isHidden = (name: string, hidden: string[]): boolean =>
  hidden.some((each) => isSameName(each, name));

/** The person's own games come first, the newest of them before all; then what was started first. */
export function matchGame(exes: string[], custom: CustomGame[], hidden: string[] = []) {
  // A game that the person has named goes by no other name, least of all when that one is hidden.
  const unnamed = exes.filter((each) => !custom.some(({ exe }) => exe === each));
  const found = [
    ...custom.filter(({ exe }) => exes.includes(exe)).map(({ name }) => name),
    ...unnamed.map(titleByPattern),
    ...unnamed.map((exe) => KNOWN_GAMES.get(exe)),
  ];
  return found.find((name) => name !== undefined && !isHidden(name, hidden)) ?? null;
}
