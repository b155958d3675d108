import { useEffect, useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { PassingCard } from "../../foundation/dialogs/PassingCard";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { useGameState } from "../basics/gameState";

const SHOWN_MS = 15_000;

/** Nobody sees anything behind a game: it waits until the window is in front, and only then counts. */
function useFirstGame() {
  const state = useGameState();
  const [game, setGame] = useState<string | null>(null);
  const [phase, setPhase] = useState<"waits" | "shows" | "over">("waits");
  const isNew = phase === "shows" || (phase === "waits" && state?.noticeShown === false);
  // It stays when the game ends first, and takes over a name that is put right.
  if (isNew && state?.current && state.current !== game) setGame(state.current);
  const isPrivate = game !== null && (!state?.enabled || state.hidden.includes(game));
  if (phase === "shows" && isPrivate) setPhase("over");

  useEffect(() => {
    if (game === null || phase !== "waits") return;
    const show = () => {
      setPhase("shows");
      nimbro.games.noticeShown();
    };
    if (document.hasFocus()) return show();
    window.addEventListener("focus", show, { once: true });
    return () => window.removeEventListener("focus", show);
  }, [game, phase]);

  return { game: phase === "shows" ? game : null, close: () => setPhase("over") };
}

/** Tells somebody once that friends see what they play. */
export function GameNotice({ onSettings }: { onSettings?: () => void }) {
  const { game, close } = useFirstGame();
  if (game === null) return null;

  function openSettings(): void {
    close();
    onSettings?.();
  }

  return (
    <PassingCard
      shownMs={SHOWN_MS}
      face={<GamepadIcon size={20} />}
      buttons={
        onSettings && (
          <Button small look="quiet" onClick={openSettings}>
            Settings
          </Button>
        )
      }
      onClose={close}
    >
      Your friends can now see you're playing{" "}
      <strong>
        <EmojiText text={game} />
      </strong>
      .
    </PassingCard>
  );
}
