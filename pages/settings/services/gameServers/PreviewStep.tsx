/*
 * Shows what a code would link, so that the user can decide before anything is linked. It keeps no
 * state and sends nothing: the preview, the problem and the busy flag come from the parent, and
 * the two buttons only call back. Whether the user is a member of the constellation decides the
 * outcome here, since without it the Link button stays disabled and a note says to join first.
 */
import { useId } from "react";
import type { GameLinkPreview } from "../../../../bridge/records/GameLink";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { GameBadge } from "./GameBadge";
import { gameOf } from "./gameOf";
import styles from "./PreviewStep.module.css";

interface Props {
  preview: GameLinkPreview;
  /**
   * Shown just above the buttons; the preview stays in view, so Link can be pressed again after a
   * failure.
   */
  problem: string | null;
  /**
   * Blocks Link while a request runs, but leaves Cancel usable.
   */
  busy: boolean;
  /**
   * Can't be reached by a click unless member is true and busy is false.
   */
  onLink: () => void;
  onCancel: () => void;
}

/** Who would be let in where, before that is so. */
export function PreviewStep({ preview, problem, busy, onLink, onCancel }: Props) {
  const id = useId();
  // replaces is the name of the player whose link would be lost; when there is none, the whole
  // paragraph about it is left out. The game stays a word here, and gameOf turns it into a
  // readable name.
  const { game, serverName, constellationName, member, playerName, replaces } = preview;
  return (
    <div className={styles.step}>
      <header>
        <GameBadge game={game} size={48} />
        <DialogTitle id={id}>
          <EmojiText text={`Link to ${serverName}?`} />
        </DialogTitle>
      </header>
      <ul>
        <li>
          <span>Constellation ·</span>{" "}
          <strong>
            <EmojiText text={constellationName} />
          </strong>{" "}
          <span>{member ? "(you're a member)" : "(you're not a member yet)"}</span>
        </li>
        <li>
          <span>Joining as ·</span>{" "}
          <strong>
            <EmojiText text={playerName} />
          </strong>{" "}
          on {gameOf(game).name}
        </li>
        <li>
          <span>It will see ·</span> your Nimbro name and your roles in{" "}
          <EmojiText text={constellationName} />
        </li>
      </ul>
      {replaces && (
        <p>
          This replaces your link to the player{" "}
          <strong>
            <EmojiText text={replaces} />
          </strong>{" "}
          (one player per Nimbro account on each server).
        </p>
      )}
      {!member && (
        <Note text={`Join ${constellationName} on Nimbro first, then type the code again.`} />
      )}
      <p>
        Only link if you're joining this server right now. Nobody from Nimbro or the server will
        ever ask you for this code in a chat.
      </p>
      {problem && <Note text={problem} />}
      <DialogActions>
        {/* An Enter too many does no harm there. */}
        <Button look="quiet" autoFocus onClick={onCancel}>
          Cancel
        </Button>
        <Button disabled={busy || !member} aria-busy={busy} onClick={onLink}>
          Link
        </Button>
      </DialogActions>
    </div>
  );
}
