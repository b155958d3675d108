import { type MouseEvent, useState } from "react";
import type { ChatGame, GameMove } from "../../../../bridge/records/ChatGame";
import { useBusy } from "../../../foundation/answers/useBusy";
import { nimbro } from "../../../foundation/bridge";
import { keepFocus } from "../../basics/keepFocus";
import { useChat } from "../../conversation/chat";
import { useMeId } from "../../messages/picks";
import { hasMove } from "./hasMove";

/** What the view of each game is given. */
export interface Playing<Game> {
  game: Game;
  canAct: boolean;
  /** The move that is on its way. Until its answer comes there is no other. */
  sent: GameMove | null;
  play: (move: GameMove, onMade?: () => void) => void;
}

export function useMoves(messageId: string, game: ChatGame) {
  const chat = useChat();
  const meId = useMeId();
  const [busy, run] = useBusy();
  const [move, setMove] = useState<GameMove | null>(null);
  const [refusal, setRefusal] = useState<string | null>(null);

  const play: Playing<unknown>["play"] = (move, onMade) =>
    void run(async (isWanted) => {
      setMove(move);
      setRefusal(null);
      const answer = await chat.takeAnswer(
        messageId,
        nimbro.chat.move(chat.conversationId, messageId, move),
        (now) => !!now.game && hasMove(now.game, meId, move, game),
        (message) => (isWanted() ? setRefusal(message) : chat.showNotice(message)),
      );
      if (answer?.ok) onMade?.();
    });

  return { sent: busy ? move : null, refusal, play };
}

/**
 * For a button that makes a move. While it is off it keeps the focus, and so the player's place among
 * the others. The second half of a double click is for nobody: it could answer the next question.
 */
export const moving = (isOff: boolean, isSent: boolean, onPress: () => void) => ({
  type: "button" as const,
  tabIndex: isOff ? -1 : undefined,
  "aria-disabled": isOff,
  "aria-busy": isSent,
  onMouseDown: keepFocus,
  onClick({ detail }: MouseEvent): void {
    if (!isOff && detail < 2) onPress();
  },
});
