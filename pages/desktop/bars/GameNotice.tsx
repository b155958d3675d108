import { useEffect, useState } from "react";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { IconButton } from "../../foundation/controls/IconButton";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { CloseIcon } from "../../foundation/icons/editing";
import { useGameState } from "../basics/gameState";
import styles from "./GameNotice.module.css";

const SHOWN_MS = 15_000;

/** Nobody sees anything behind a game: it waits until the window is in front, and only then counts. */
function useFirstGame() {
  const found = useGameState((state) => (state && !state.noticeShown ? state.current : null));
  const [game, setGame] = useState(found);
  const [phase, setPhase] = useState<"waits" | "shows" | "over">("waits");
  // It stays when the game ends first, and when the host has heard that it was shown.
  if (phase === "waits" && found !== null && found !== game) setGame(found);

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
    <div role="status" className={styles.notice}>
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
