/*
 * Lets a member change their own roles outside the welcome. It shares the chips, the picks and the
 * way of saving with WelcomeDialog, but sends the choice through api.myRoles and closes once that
 * has worked. Cancel just closes, without sending the changed picks.
 */
import { useId } from "react";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { api } from "../../basics/client";
import { useConstellation, useHere } from "../../basics/here";
import { RoleChips } from "./RoleChips";
import { saveMine } from "./saveMine";
import { hasUnlocks } from "./texts";
import { useMyPicks } from "./useMyPicks";
import { YoullSee } from "./YoullSee";

/** The roles that I may give myself. */
export function YourRoles({ onClose }: { onClose: () => void }) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  // Where roles unlock nothing, the line about what the picks open is left out.
  const opensSome = useConstellation(hasUnlocks);
  const [picks, setPicks] = useMyPicks();
  const [busy, run] = useBusy();
  const id = useId();

  const save = () =>
    run(async (isWanted) => {
      // The whole selection is sent, not the difference, so an empty list means no picked roles.
      // Null cannot get here through the button, which is disabled until the picks are known.
      const isSaved = await saveMine(constellationId, () =>
        api.myRoles(constellationId, picks ?? []),
      );
      // If saving fails, the dialog stays open and keeps the picks, so that Save can be pressed
      // again.
      if (isSaved && isWanted()) onClose();
    });

  return (
    <Dialog aria-labelledby={id} onClose={onClose}>
      <DialogTitle id={id}>Your roles</DialogTitle>
      <p>
        <EmojiText text={`Pick any. Everyone in ${name} sees them on your card.`} />
      </p>
      <RoleChips picks={picks} onPicks={setPicks} />
      {opensSome && (
        <p role="status">
          <YoullSee picks={picks ?? []} />
        </p>
      )}
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button data-autofocus disabled={!picks || busy} aria-busy={busy} onClick={save}>
          {busy ? "Saving…" : "Save"}
        </Button>
      </DialogActions>
    </Dialog>
  );
}
