/*
 * Shows what can be done about a game in my status: switch sharing on or off, hide the game, tell
 * its right name or open My games. The origin of the game decides where a change goes: for "here"
 * it is made through nimbro.games, for a game from elsewhere it goes out through send, and "steam"
 * gets neither the switch nor the hide button. Sharing and hiding use the same useBusy, so both
 * controls are disabled while either is at work. They also share one line of text, note, with the
 * thanks of the form.
 */
import { useId, useState } from "react";
import type { ActivitySharingChange } from "../../../bridge/records/MyStatus";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Switch } from "../../foundation/controls/Switch";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { PencilIcon } from "../../foundation/icons/editing";
import { EyeClosedIcon } from "../../foundation/icons/forms";
import { showToast } from "../../foundation/toast";
import type { MyGame } from "../basics/myGame";
import styles from "./GameSharing.module.css";
import { RealGameForm } from "./RealGameForm";

interface Props {
  game: MyGame;
  /** Then its right name can still be told. */
  hasEnded: boolean;
  /** Whether the card is still wanted once the game ends: that name is being told, or was just now. */
  onOutlast: (outlasts: boolean) => void;
  onClose: () => void;
  onMyGames: () => void;
}

/**
 * Runs as a ref when the button comes back in place of the form, whose focused field has gone. It
 * stands outside the component to stay the same function: React would call a new one after each
 * render and pull the focus back here.
 */
const takeFocus = (button: HTMLElement | null) => button?.focus();

/** What I can change about the game that friends see. Steam has a say of its own. */
export function GameSharing({ game, hasEnded, onOutlast, onClose, onMyGames }: Props) {
  const { name, shared, from } = game;
  const switchId = useId();
  const [busy, run] = useBusy();
  const [note, setNote] = useState("");
  // Undefined until the form is first opened. "sent" brings the button back, this time with the
  // focus.
  const [fix, setFix] = useState<"open" | "sent">();
  // Once the game has ended, only its name can still be put right.
  const canShare = !hasEnded && from !== "steam";

  /** Passes it on to my other computer. A refusal is told to whoever has closed the card, too. */
  async function send(change: ActivitySharingChange, isWanted: () => boolean): Promise<boolean> {
    // isWanted is asked when the message arrives, not when the change is sent, as the card may
    // close in between.
    const tell = (message: string) => (isWanted() ? setNote(message) : showToast(message));
    const answer = await answerOf(nimbro.status.activitySharing(change), tell);
    // A missing answer counts as a failure, just like a refusal.
    return answer?.ok === true;
  }

  const share = (on: boolean) =>
    run(async (isWanted) => {
      // Takes away what an earlier try has left, so that an old refusal doesn't stand beside a new
      // result.
      setNote("");
      if (from === "here") await nimbro.games.setEnabled(on);
      else if (await send({ share: on }, isWanted)) {
        // The switch shows the shared of the props and moves only when a changed game comes in.
        // Until then this note tells that something has happened.
        setNote("Sent to your computer. It changes in a moment.");
      }
    });

  const hide = () =>
    run(async (isWanted) => {
      setNote("");
      // Both ways come down to one boolean, whether the game was hidden. A null state from
      // games.hide means that it was not.
      const [isHidden, isHere] = await whereAsked(
        from === "here"
          ? nimbro.games.hide(name, true).then((state) => state !== null)
          : send({ hide: name }, isWanted),
      );
      // A failed attempt leaves the card open, so that it can be tried again.
      if (isHidden && isHere) onClose();
    });

  return (
    <>
      {!hasEnded && from === "steam" && (
        <p className={styles.note}>
          This comes from your linked Steam account. Change it in Settings → Connections.
        </p>
      )}
      {canShare && (
        <div className={styles.share}>
          <label htmlFor={switchId}>Show what I’m playing</label>
          <Switch
            id={switchId}
            data-autofocus
            checked={shared}
            disabled={busy}
            aria-busy={busy}
            onChange={share}
          />
        </div>
      )}
      {note && (
        <p role="status" className={styles.note}>
          <EmojiText text={note} />
        </p>
      )}
      <div className={styles.actions}>
        {fix === "open" ? (
          <RealGameForm
            game={game}
            onSent={(thanks) => {
              setNote(thanks);
              setFix("sent");
              // If the game has ended, the card has to stay for the thanks to be read. If it still
              // runs, the card may close with it again.
              onOutlast(hasEnded);
            }}
          />
        ) : (
          <button
            type="button"
            ref={fix === "sent" ? takeFocus : null}
            data-autofocus
            onClick={() => {
              setFix("open");
              // The game may end while somebody types, and the form must not vanish with it.
              onOutlast(true);
            }}
          >
            <PencilIcon size={16} />
            <span>
              <EmojiText text={`Not ${name}? Tell us the right game`} />
            </span>
          </button>
        )}
        {canShare && (
          <button
            type="button"
            disabled={busy}
            // The second half of a double click on "Send", whose form has gone, is no wish to hide it.
            onClick={({ detail }) => detail < 2 && hide()}
          >
            <EyeClosedIcon size={16} />
            Don’t show this game
          </button>
        )}
        <button type="button" onClick={onMyGames}>
          <GamepadIcon size={16} />
          Open My games
        </button>
      </div>
    </>
  );
}
