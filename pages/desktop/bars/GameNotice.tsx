import { useEffect, useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { CloseIcon } from "../../foundation/icons/editing";
import above from "../../foundation/look/aboveComposer.module.css";
import { useGameState } from "../basics/gameState";
import styles from "./GameNotice.module.css";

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

  useEffect(() => {
    if (phase !== "shows") return;
    const timer = setTimeout(() => setPhase("over"), SHOWN_MS);
    return () => clearTimeout(timer);
  }, [phase]);

  return { game: phase === "shows" && !isPrivate ? game : null, close: () => setPhase("over") };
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
    <div role="status" className={`${above.place} ${styles.notice}`}>
      <GamepadIcon size={20} />
      <p>
        Your friends can now see you're playing{" "}
        <strong>
          <EmojiText text={game} />
        </strong>
        .
      </p>
      {onSettings && (
        <Button small look="quiet" onClick={openSettings}>
          Settings
        </Button>
      )}
      <IconButton label="Dismiss" onClick={close}>
        <CloseIcon size={16} />
      </IconButton>
    </div>
  );
}
