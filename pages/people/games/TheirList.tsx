import { useEffect, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import type { PlayedGames } from "../../../bridge/records/PlayedGame";
import { whileWanted } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { StarIcon } from "../../foundation/icons/editing";
import { askGamesOf } from "../basics/playedGames";
import { GameRow } from "./GameRow";
import styles from "./GameRow.module.css";
import { GamesList } from "./GamesList";
import { Loading, NoGames, Problem } from "./insteadOfGames";

/** Somebody else's games, as far as they show them. `name` is what a sentence calls them. */
export function TheirList({ userId, name }: { userId: string; name: string }) {
  const [answer, setAnswer] = useState<ApiResult<PlayedGames> | null>(null);
  useEffect(() => whileWanted(answerOf(askGamesOf(userId)), setAnswer), [userId]);

  if (!answer) return <Loading />;
  if (!answer.ok) return <Problem text={answer.message} />;
  const { games, visibility, shared = true } = answer.data;
  if (!shared) {
    const whom = visibility === "only_me" ? "to themselves" : "for friends only";
    return <NoGames text={`${name} keeps their games ${whom}.`} />;
  }
  if (games.length === 0) {
    return (
      <NoGames title="No games yet" text={`${name} hasn't played anything Nimbro has seen yet.`} />
    );
  }
  return (
    <GamesList games={games}>
      {(game) => (
        <GameRow key={game.key} game={game}>
          {game.favorite && (
            <span role="img" aria-label="Favorite" className={styles.favorite}>
              <StarIcon size={16} />
            </span>
          )}
        </GameRow>
      )}
    </GamesList>
  );
}
