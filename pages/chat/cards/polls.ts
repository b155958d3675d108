// How the votes of a poll stand, and what a press on a choice makes of mine.
import type { Poll } from "../../../bridge/records/MessageCards";

/** The places of the choices that hold this person's vote. */
export const picksOf = ({ options }: Poll, userId: string): number[] =>
  options.flatMap(({ votes }, place) => (votes.includes(userId) ? place : []));

/** Pressed again, a choice is taken back. */
export function picksAfter({ multi }: Poll, mine: readonly number[], pressed: number): number[] {
  const others = multi ? mine.filter((pick) => pick !== pressed) : [];
  return mine.includes(pressed) ? others : [...others, pressed];
}

export function standingOf({ options }: Poll) {
  return {
    /** People, who may have picked several. */
    voters: new Set(options.flatMap(({ votes }) => votes)).size,
    most: Math.max(1, ...options.map(({ votes }) => votes.length)),
  };
}
