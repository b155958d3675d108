/*
 * Asks once more before the ownership goes to another member, and sends the transfer when that is
 * confirmed. Success closes the question; a refusal leaves it open with the message inside, so
 * that it can be tried again or cancelled.
 */
import { useId, useState } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Note } from "../../../foundation/controls/Note";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { useConstellation, useHere } from "../../basics/here";
import { adminApi } from "../basics/adminApi";
import { useChanges, useIsBusy } from "../basics/changes";

interface Props {
  member: Member;
  onClose: () => void;
}

export function TransferQuestion({ member: { user }, onClose }: Props) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const { run } = useChanges();
  const isAnyBusy = useIsBusy();
  // `busy` marks the request of this question, while `isAnyBusy` locks the button during other
  // changes too.
  const [busy, once] = useBusy();
  /** The line over the page lies behind the question. */
  const [problem, setProblem] = useState<string | null>(null);
  const id = useId();

  async function handOver(): Promise<void> {
    // Clears the message of an earlier try, which would otherwise stand there while the new one is
    // on its way.
    setProblem(null);
    // `run` tells only whether it worked, so the message is taken from the answer in here, before
    // the answer is passed on.
    const hasWorked = await run(async () => {
      const answer = await adminApi.transfer(constellationId, user.id);
      if (!answer.ok) setProblem(answer.message);
      return answer;
    });
    // By now this question may have been cancelled and another opened. The `onClose` it was given
    // closes only its own, so a late answer doesn't touch the other.
    if (hasWorked) onClose();
  }

  return (
    <Dialog
      role="alertdialog"
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-message`}
      onClose={onClose}
    >
      <DialogTitle id={`${id}-title`}>Transfer ownership</DialogTitle>
      <p id={`${id}-message`}>
        Make{" "}
        <b>
          <EmojiText text={user.displayName} />
        </b>{" "}
        the Owner of <EmojiText text={name} />? You'll become an Admin, and only they can give it
        back.
      </p>
      {problem && <Note text={problem} />}
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button
          look="danger"
          disabled={isAnyBusy}
          aria-busy={busy}
          onClick={() => void once(handOver)}
        >
          Transfer ownership
        </Button>
      </DialogActions>
    </Dialog>
  );
}
