/*
 * Runs a quiz in which members pick answers and the host moves it on. The right answers stay in
 * QUESTIONS, and each is copied into the game only when it is revealed, so the game's state
 * doesn't give them away early.
 */
import type { TriviaGame } from "../../../../../bridge/records/ChatGame";
import { conflict, forbidden, invalid } from "../../refusal";

/** Every game asks these, in this order. */
const QUESTIONS: [category: string, q: string, choices: string[], answer: number][] = [
  ["Nature", "What kind of insect is a firefly?", ["A fly", "A beetle", "A moth", "A wasp"], 1],
  ["Space", "Which planet has the shortest day?", ["Mercury", "Mars", "Jupiter", "Venus"], 2],
  ["Food", "Which flower gives saffron?", ["Crocus", "Marigold", "Poppy", "Lily"], 0],
  ["Places", "Which river runs through Lisbon?", ["Douro", "Ebro", "Loire", "Tagus"], 3],
  ["Music", "How many strings has a cello?", ["Three", "Four", "Five", "Six"], 1],
];

export const newTrivia = (host: string): TriviaGame => ({
  kind: "trivia",
  host,
  questions: QUESTIONS.map(([category, q, choices]) => ({ q, category, choices, answer: null })),
  current: 0,
  picks: [],
  over: false,
});

/** The next question comes with it. */
export function revealAnswer(game: TriviaGame, userId: string): void {
  if (userId !== game.host) throw forbidden("Only the host can show the answer.");
  const asked = game.questions[game.current];
  if (asked) asked.answer = QUESTIONS[game.current]?.[3];
  // `current` stays on the last question, 4 of 0 to 4, so from then on only `over`, which `play`
  // checks, keeps further picks out.
  if (game.current === game.questions.length - 1) game.over = true;
  else game.current += 1;
}

export function pickAnswer(game: TriviaGame, pick: TriviaGame["picks"][number]): void {
  // The pick names its question, so one that arrives after the reveal doesn't count for the next.
  if (pick.question !== game.current) throw conflict("That question is over.");
  if (game.picks.some((other) => other.userId === pick.userId && other.question === pick.question))
    throw conflict("You've already answered.");
  // A choice out of range gives undefined: with four choices, 4 is refused.
  if (!game.questions[pick.question]?.choices[pick.choice])
    throw invalid("Pick one of the answers.");
  game.picks.push(pick);
}
