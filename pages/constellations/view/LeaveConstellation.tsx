import { useBusy } from "../../foundation/answers/useBusy";
import { ConfirmDialog } from "../../foundation/dialogs/ConfirmDialog";
import { showToast } from "../../foundation/toast";
import { api } from "../basics/client";
import { copyOf, forgetConstellation } from "../basics/details";
import { useConstellation, useHere } from "../basics/here";
import { cards } from "../basics/lists/lists";

/** Wherever I am by the time of the answer, it is about the one that I have asked to leave. */
async function leaveConstellation(id: string, name: string): Promise<void> {
  const copy = copyOf(id);
  const tellEnd = () => showToast(`You left ${name}.`);
  copy.isLeaving = true;
  // The server may have done it long before its answer comes, or fails to.
  const answer = await cards.write(api.leave(id), (problem) =>
    copy.isForgotten ? tellEnd() : showToast(problem),
  );
  copy.isLeaving = false;
  if (!answer?.ok) return;
  forgetConstellation(id);
  tellEnd();
}

/** Asks before I go. */
export function LeaveConstellation({ onClose }: { onClose: () => void }) {
  const { constellationId } = useHere();
  const name = useConstellation((detail) => detail.name);
  const [busy, run] = useBusy();
  const confirm = () =>
    run(async (isWanted) => {
      await leaveConstellation(constellationId, name);
      if (isWanted()) onClose();
    });
  return (
    <ConfirmDialog
      danger
      title={`Leave ${name}?`}
      message="You won't see its nebulas anymore. You can come back later if it's public or someone invites you."
      confirmLabel="Leave"
      busy={busy}
      onConfirm={() => void confirm()}
      onCancel={onClose}
    />
  );
}
