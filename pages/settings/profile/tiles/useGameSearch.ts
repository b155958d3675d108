import { useEffect, useState } from "react";
import type { FoundGames } from "../../../../bridge/records/PlayedGame";
import { whileWanted } from "../../../foundation/answers/lateAnswers";
import { answerOf } from "../../../foundation/answers/session";
import { searchGames } from "../../../people/basics/playedGames";

const SHORTEST_QUERY = 2;
const SEARCH_WAIT_MS = 300;

/** All games that there are, by the newest query that was answered. */
export function useGameSearch(query: string) {
  const [{ answered, ...found }, setFound] = useState<FoundGames & { answered: string }>({
    answered: "",
    games: [],
    available: false,
  });
  const isLongEnough = query.length >= SHORTEST_QUERY;
  if (!isLongEnough && answered) setFound((last) => ({ ...last, answered: "", games: [] }));

  useEffect(() => {
    if (!isLongEnough) return;
    let drop: (() => void) | undefined;
    const timer = setTimeout(() => {
      drop = whileWanted(answerOf(searchGames(query)), (answer) =>
        setFound((last) => ({ ...last, ...(answer?.ok && answer.data), answered: query })),
      );
    }, SEARCH_WAIT_MS);
    return () => {
      clearTimeout(timer);
      drop?.();
    };
  }, [query, isLongEnough]);

  return { ...found, searching: isLongEnough && answered !== query };
}
