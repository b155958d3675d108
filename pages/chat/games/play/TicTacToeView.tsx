import { useState } from "react";
import type { TicTacToeGame, TicTacToeMark } from "../../../../bridge/records/ChatGame";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useMeId } from "../../messages/picks";
import { MARK_ICONS } from "./marks";
import { moving, type Playing } from "./moves";
import { usePlayerName } from "./players";
import styles from "./TicTacToeView.module.css";

/** Whoever isn't X may take the open seat. */
function myMark({ x, o }: TicTacToeGame, meId: string): TicTacToeMark | null {
  if (meId === x) return "X";
  return meId === (o ?? meId) ? "O" : null;
}

export function TicTacToeView({ game, canAct, sent, play }: Playing<TicTacToeGame>) {
  const { x, o, turn, board, winner, line } = game;
  const meId = useMeId();
  const mine = myMark(game, meId);
  const isMyTurn = !winner && mine === turn;
  const [first] = useState(game);
  const names = { X: usePlayerName(x), O: usePlayerName(o) };

  function status(): string {
    if (winner === "draw") return "It's a draw!";
    if (winner) return `${names[winner]} ${mine === winner ? "win" : "wins"}! 🎉`;
    if (isMyTurn) return o || meId === x ? "Your turn" : "Make a move to play O";
    return turn === "O" && !o ? "Waiting for someone to play O" : `${names[turn]}'s turn`;
  }

  return (
    <>
      <div className={styles.players}>
        {(["X", "O"] as const).map((mark) => (
          <p key={mark} data-mark={mark} data-on-turn={(!winner && turn === mark) || undefined}>
            <b>{mark}</b>{" "}
            <bdi>
              <EmojiText text={mark === "O" && !o ? "open seat" : names[mark]} />
            </bdi>
          </p>
        ))}
      </div>
      <fieldset
        className={styles.board}
        aria-label="Tic-tac-toe board"
        data-new={(winner && !first.winner) || undefined}
      >
        {Array.from(board.entries(), ([square, mark]) => {
          const isSent = sent !== null && "square" in sent && sent.square === square;
          const Mark = MARK_ICONS[mark ?? turn];
          return (
            <button
              key={square}
              className={styles.square}
              aria-label={`Square ${square + 1}: ${mark ?? "empty"}`}
              data-mark={mark ?? turn}
              data-empty={!mark || undefined}
              data-landed={(mark && !first.board[square]) || undefined}
              data-won={line?.includes(square) || undefined}
              {...moving(!canAct || !!sent || !!mark || !isMyTurn, isSent, () => play({ square }))}
            >
              {(mark || isMyTurn) && <Mark />}
            </button>
          );
        })}
      </fieldset>
      <p className={styles.status} role="status" data-over={!!winner || undefined}>
        <EmojiText text={status()} />
      </p>
    </>
  );
}
