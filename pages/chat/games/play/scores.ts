import type { TriviaGame } from "../../../../bridge/records/ChatGame";

/** The points of everybody who has answered. What nobody has revealed yet scores for none. */
function triviaScores({ questions, picks }: TriviaGame): Map<string, number> {
  const scores = new Map<string, number>();
  for (const { userId, question, choice } of picks) {
    const isRight = questions[question]?.answer === choice;
    scores.set(userId, (scores.get(userId) ?? 0) + Number(isRight));
  }
  return scores;
}

/** The members who have played, the best first; equals stay in the members' order. */
export function finalScores(game: TriviaGame, memberIds: readonly string[]) {
  const scores = triviaScores(game);
  const ranked = memberIds
    .flatMap((id) => (scores.has(id) ? { id, points: scores.get(id) ?? 0 } : []))
    .sort((a, b) => b.points - a.points);
  const best = ranked[0]?.points ?? 0;
  return ranked.map((each) => ({ ...each, hasWon: best > 0 && each.points === best }));
}
