/*
 * Asks for a constellation and one of its nebulas, sends the follow request and then shows a
 * confirmation in the same dialog. The state holds ids only; the target, its free nebulas and the
 * choice are worked out from the targets on each draw. So a changed list of targets cannot leave
 * an outdated choice behind.
 */
import { type SubmitEvent, useId, useState } from "react";
import type { FollowTarget } from "../../../../bridge/records/constellations/Follows";
import type { Nebula } from "../../../../bridge/records/constellations/Nebula";
import { answerOf } from "../../../foundation/answers/session";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Labelled } from "../../../foundation/controls/Labelled";
import { Select } from "../../../foundation/controls/Select";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { showToast } from "../../../foundation/toast";
import { ConstellationIcon } from "../../basics/ConstellationIcon";
import { useConstellation, useHere } from "../../basics/here";
import styles from "./FollowDialog.module.css";
import { followApi } from "./followApi";

interface Props {
  nebula: Nebula;
  /**
   * At least one target is required by the type, which is what lets targets[0] be used without a
   * check. FollowButton draws no dialog for an empty list.
   */
  targets: readonly [FollowTarget, ...FollowTarget[]];
  onClose: () => void;
}

/** Asks which of my nebulas is to get the posts. */
export function FollowDialog({ nebula, targets, onClose }: Props) {
  // The constellation whose posts are followed. The one that receives them is
  // target.constellationId.
  const { constellationId } = useHere();
  const source = useConstellation((detail) => detail.name);
  const titleId = useId();
  const [targetId, setTargetId] = useState(targets[0].constellationId);
  // Unset until someone picks. It is not cleared when the constellation changes, so a return to
  // the first one finds the pick again.
  const [pickedId, setPickedId] = useState<string>();
  // The name of the nebula that now gets the posts, with its "#". Once it is set, the form gives
  // way to the confirmation.
  const [doneIn, setDoneIn] = useState<string>();
  const [busy, run] = useBusy();

  // Falls back to the first target if the chosen one is no longer in the list.
  const target = targets.find((each) => each.constellationId === targetId) ?? targets[0];
  const free = target.nebulas.filter(({ following }) => !following);
  // A pick counts only if it is a free nebula of the constellation shown; otherwise the first free
  // one does. With "routes" picked in one constellation and only "sourdough" free in the next,
  // this gives "sourdough". Where all are followed it is undefined, and the button is disabled.
  const chosen = free.find(({ id }) => id === pickedId) ?? free[0];

  function submit(event: SubmitEvent): void {
    // Without this the browser would send the form itself and load the page anew.
    event.preventDefault();
    if (!chosen) return;
    void run(async (isWanted) => {
      const call = followApi.follow(constellationId, nebula.id, chosen.id);
      const answer = await answerOf(call, showToast);
      // After a refusal doneIn stays unset, so the form remains with its choices and can be sent
      // again. The name comes from the moment of sending, whatever the selects show later.
      if (answer?.ok && isWanted()) setDoneIn(`#${chosen.name}`);
    });
  }

  return (
    <Dialog aria-labelledby={titleId} onClose={onClose}>
      <DialogTitle id={titleId}>
        <EmojiText text={`Follow #${nebula.name}`} />
      </DialogTitle>
      {doneIn ? (
        <>
          <p role="status">
            <EmojiText text={`New posts from ${source} will show up in ${doneIn}.`} />
          </p>
          <DialogActions>
            <Button autoFocus onClick={onClose}>
              Done
            </Button>
          </DialogActions>
        </>
      ) : (
        <form className={styles.form} onSubmit={submit}>
          <p>
            <EmojiText text={`New posts from ${source} are copied into a nebula of yours.`} />
          </p>
          <Labelled label="Your constellation">
            {(id) => (
              <div className={styles.target}>
                <ConstellationIcon {...target} id={target.constellationId} size={40} />
                <Select
                  id={id}
                  disabled={busy}
                  options={targets.map(({ constellationId: value, name: label }) => ({
                    value,
                    label,
                  }))}
                  value={target.constellationId}
                  onChange={setTargetId}
                />
              </div>
            )}
          </Labelled>
          <Labelled label="Into nebula">
            {(id) => (
              <Select
                id={id}
                disabled={busy}
                options={target.nebulas.map(({ id: value, name, following }) => ({
                  value,
                  label: `#${name}${following ? " (already following)" : ""}`,
                  disabled: following,
                }))}
                value={chosen?.id ?? ""}
                onChange={setPickedId}
              />
            )}
          </Labelled>
          <p className={styles.note}>
            <EmojiText
              text={`Only constellations where you can manage nebulas are listed. ${source} sees that ${target.name} follows (not who clicked).`}
            />
          </p>
          <DialogActions>
            <Button look="quiet" onClick={onClose}>
              Cancel
            </Button>
            <Button type="submit" disabled={busy || !chosen} aria-busy={busy}>
              Follow
            </Button>
          </DialogActions>
        </form>
      )}
    </Dialog>
  );
}
