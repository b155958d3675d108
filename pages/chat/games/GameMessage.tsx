import type { ChatGame } from "../../../bridge/records/ChatGame";
import { useLoaded } from "../../foundation/useLoaded";
import { GameIcon } from "../cards/icons";
import type { BodyProps } from "../messages/row/BodyText";
import styles from "./GameMessage.module.css";
import { GAME_NAMES } from "./names";

const loadPlay = () => import("./play/GamePlay");

/** About as tall as the game will be: the list must not jump when its code comes. */
function heightOf(game: ChatGame): number {
  if (game.kind === "tictactoe") return 284;
  if (game.kind === "wordguess") return 46 * game.maxGuesses + (game.over ? 30 : 70);
  if (game.over) return 28 + 36 * new Set(game.picks.map(({ userId }) => userId)).size;
  return game.current > 0 ? 234 : 202;
}

/** A small game, played inside its message. */
export function GameMessage({ message: { id, game } }: BodyProps) {
  const { GamePlay } = useLoaded(loadPlay, true);
  if (!game) return null;
  return (
    <div className={styles.card}>
      <p className={styles.badge}>
        <GameIcon size={16} /> {GAME_NAMES[game.kind]}
      </p>
      {GamePlay ? (
        <GamePlay messageId={id} game={game} />
      ) : (
        <div style={{ height: heightOf(game) }} />
      )}
    </div>
  );
}
