import { useId, useState } from "react";
import type { ApiResult } from "../../../bridge/records/ApiResult";
import { nimbro } from "../../foundation/bridge";
import { Switch } from "../../foundation/controls/Switch";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { GamepadIcon } from "../../foundation/icons/calls";
import { PencilIcon } from "../../foundation/icons/editing";
import { EyeClosedIcon } from "../../foundation/icons/forms";
import { whereAsked } from "../../foundation/lateAnswers";
import { answerOf } from "../../foundation/session";
import { useBusy } from "../../foundation/useBusy";
import type { MyGame } from "../basics/myGame";
import styles from "./GameSharing.module.css";
import { RealGameForm } from "./RealGameForm";

interface Props {
  game: MyGame;
  onClose: () => void;
  onMyGames: () => void;
}

const hasWorked = (answer: ApiResult<null> | null) => answer?.ok === true;

const takeFocus = (button: HTMLElement | null) => button?.focus();

/** What I can change about the game that friends see. Steam has a say of its own. */
export function GameSharing({ game, onClose, onMyGames }: Props) {
  const { name, shared, from } = game;
  const switchId = useId();
  const [busy, run] = useBusy();
  const [note, setNote] = useState("");
  const [fix, setFix] = useState<"open" | "sent">();

  async function share(on: boolean): Promise<void> {
    setNote("");
    if (from === "here") return void (await nimbro.games.setEnabled(on));
    const answer = await answerOf(nimbro.status.activitySharing({ share: on }), setNote);
    if (hasWorked(answer)) setNote("Sent to your computer. It changes in a moment.");
  }

  async function hide(): Promise<void> {
    setNote("");
    const [isHidden, isHere] = await whereAsked(
      from === "here"
        ? nimbro.games.hide(name, true).then((state) => state !== null)
        : answerOf(nimbro.status.activitySharing({ hide: name }), setNote).then(hasWorked),
    );
    if (isHidden && isHere) onClose();
  }

  return (
    <>
      {from === "steam" ? (
        <p className={styles.note}>
          This comes from your linked Steam account. Change it in Settings → Connections.
        </p>
      ) : (
        <div className={styles.share}>
          <label htmlFor={switchId}>Show what I’m playing</label>
          <Switch
            id={switchId}
            data-autofocus
            checked={shared}
            disabled={busy}
            onChange={(on) => run(() => share(on))}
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
            }}
          />
        ) : (
          <button
            type="button"
            ref={fix === "sent" ? takeFocus : null}
            data-autofocus
            onClick={() => setFix("open")}
          >
            <PencilIcon size={16} />
            <span>
              <EmojiText text={`Not ${name}? Tell us the right game`} />
            </span>
          </button>
        )}
        {from !== "steam" && (
          <button type="button" disabled={busy} onClick={() => run(hide)}>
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
