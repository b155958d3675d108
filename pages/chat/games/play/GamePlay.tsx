import { useLayoutEffect, useRef } from "react";
import type { ChatGame } from "../../../../bridge/records/ChatGame";
import { Note } from "../../../foundation/controls/Note";
import { useCanAct } from "../../messages/picks";
import styles from "./GamePlay.module.css";
import { type Playing, useMoves } from "./moves";
import { TicTacToeView } from "./TicTacToeView";
import { TriviaView } from "./TriviaView";
import { WordGuessView } from "./WordGuessView";

export function GamePlay({ messageId, game }: { messageId: string; game: ChatGame }) {
  const canAct = useCanAct();
  const { refusal, ...moves } = useMoves(messageId, game);
  return (
    <div className={styles.game} {...useInheritedFocus()}>
      <View game={game} canAct={canAct} {...moves} />
      {refusal && <Note text={refusal} />}
    </div>
  );
}

function View({ game, ...playing }: Playing<ChatGame>) {
  if (game.kind === "tictactoe") return <TicTacToeView game={game} {...playing} />;
  if (game.kind === "wordguess") return <WordGuessView game={game} {...playing} />;
  return <TriviaView game={game} {...playing} />;
}

/** Whose control goes while it has the focus, as all do at the end of a game, takes it over. */
function useInheritedFocus() {
  const ref = useRef<HTMLDivElement>(null);
  const hasFocus = useRef(false);
  useLayoutEffect(() => {
    if (hasFocus.current && document.activeElement === document.body) {
      ref.current?.focus({ preventScroll: true });
    }
  });
  return {
    ref,
    tabIndex: -1,
    onFocus(): void {
      hasFocus.current = true;
    },
    onBlur(): void {
      hasFocus.current = false;
    },
  };
}
