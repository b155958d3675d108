import { useId } from "react";
import type { Member } from "../../../../bridge/records/constellations/ConstellationDetail";
import { sessionStore } from "../../../foundation/answers/session";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { Dialog, DialogActions, DialogTitle } from "../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../foundation/emoji/EmojiText";
import { api } from "../../basics/client";
import { useHere } from "../../basics/here";
import type { StaffActs } from "./useStaffActs";

const REASON_MAX = 200;

/** It waits for the next question until somebody has been kicked for it. */
const useReason = sessionStore(() => ({ reason: "" }));

interface Props {
  member: Member;
  acts: StaffActs;
  onClose: () => void;
}

export function KickQuestion({ member, acts: { busy, take }, onClose }: Props) {
  const { constellationId } = useHere();
  const { reason } = useReason();
  const id = useId();
  const { user } = member;

  const kick = () =>
    void take(
      member,
      () => ({ call: api.kick(constellationId, user.id, reason), news: null }),
      (hasWorked) => {
        onClose();
        if (hasWorked) useReason.setState((now) => (now.reason === reason ? { reason: "" } : now));
      },
    );

  return (
    <Dialog aria-labelledby={id} onClose={onClose}>
      <DialogTitle id={id}>
        <EmojiText text={`Kick ${user.displayName}?`} />
      </DialogTitle>
      <p>
        They leave the constellation. They can come back if they have an invite (or it’s public).
      </p>
      <Field
        label="Reason (optional, noted in Moderation)"
        maxLength={REASON_MAX}
        data-autofocus
        value={reason}
        onChange={(typed) => useReason.setState({ reason: typed })}
      />
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button look="danger" disabled={busy} aria-busy={busy} onClick={kick}>
          Kick
        </Button>
      </DialogActions>
    </Dialog>
  );
}
