// Reads what an entry says. Nobody has checked that, and another version may have written it.
import type { HomebrewData } from "../../../../bridge/records/tabletop/Homebrew";
import { listOf, number, or, shape, wholeText } from "../../../../bridge/shape";
import type { Described } from "../../rules/reference";

export interface LeveledFeature extends Described {
  level: number;
}

/** Of a feature that says no other. */
export const USUAL_LEVEL = 3;

export const wordsOf = or(wholeText, "");
export const amountOf = or(number, 0);
/** Also those that this version does not know. */
export const picksOf = listOf(wholeText);

const described = { name: wordsOf, text: wordsOf };
export const traitsOf = listOf(shape<Described>(described));
export const featuresOf = listOf(
  shape<LeveledFeature>({ ...described, level: or(number, USUAL_LEVEL) }),
);

/** By the rules of 2024 a background's bonus is spread over two abilities or three: never over one. */
export const raisesOne = ({ abilities }: HomebrewData): boolean => picksOf(abilities).length === 1;
