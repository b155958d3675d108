import { useId } from "react";
import type {
  AppealRule,
  BanWindow,
} from "../../../../../bridge/records/constellations/NightWatch";
import type { User } from "../../../../../bridge/records/User";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { TextArea } from "../../../../foundation/controls/Field";
import { Segmented } from "../../../../foundation/controls/Segmented";
import { Dialog, DialogActions, DialogTitle } from "../../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import heads from "../../../../foundation/look/groupHead.module.css";
import { sendChange } from "../../../basics/detailChanges";
import { useHere } from "../../../basics/here";
import { Chip, Chips } from "../../../home/dashboard/Chips";
import {
  APPEAL_CHOICES,
  BAN_DELETE_WINDOWS,
  QUICK_BAN_REASONS,
} from "../../basics/nightWatch/choices";
import { ModFace } from "../../basics/nightWatch/ModFace";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { handle } from "../../basics/nightWatch/words";
import styles from "./BanDialog.module.css";

const REASON_MAX = 200;

interface Fields {
  reason: string;
  deleteWindow: BanWindow;
  appeals: AppealRule;
}

const USUAL: Fields = { reason: "", deleteWindow: "24h", appeals: "later" };

interface Props {
  person: User;
  /** They have gone. */
  onBanned: () => void;
  onClose: () => void;
}

/** Asks what somebody is told, and what goes with them, before they have to go for good. */
export function BanDialog({ person, onBanned, onClose }: Props) {
  const { constellationId } = useHere();
  const titleId = useId();
  const draft = useDraft(USUAL, `ban of ${person.id} from ${constellationId}`);
  const { fields, change } = draft;
  const { reason, deleteWindow, appeals } = fields;
  const [busy, run] = useBusy();

  const ban = () =>
    run(async (isWanted) => {
      const answer = await draft.whileSending(
        sendChange(constellationId, () => nightWatchApi.ban(constellationId, person.id, fields)),
      );
      if (!answer?.ok) return;
      onBanned();
      if (isWanted()) onClose();
    });

  return (
    <Dialog aria-labelledby={titleId} width={620} className={styles.dialog} onClose={onClose}>
      <header className={styles.head}>
        <ModFace person={person} size={40} />
        <div>
          <DialogTitle id={titleId}>
            <EmojiText text={`Ban ${person.displayName}?`} />
          </DialogTitle>
          <p>{handle(person)} can’t come back until they’re unbanned.</p>
        </div>
      </header>
      <div className={styles.field}>
        <TextArea
          label={<span className={heads.groupHead}>REASON (THEY SEE THIS)</span>}
          rows={2}
          data-autofocus
          data-written={draft.isWritten}
          maxLength={REASON_MAX}
          // What is on its way can't be written on.
          readOnly={busy}
          value={reason}
          onChange={(reason) => change({ reason })}
        />
        <Chips label="Quick reasons">
          {QUICK_BAN_REASONS.map((each) => (
            <Chip key={each} onClick={() => !busy && change({ reason: each })}>
              {each}
            </Chip>
          ))}
        </Chips>
      </div>
      <div className={styles.field}>
        <h3 className={heads.groupHead}>DELETE THEIR MESSAGES FROM</h3>
        <Segmented
          label="Delete their messages from"
          options={BAN_DELETE_WINDOWS}
          value={deleteWindow}
          onChange={(deleteWindow) => change({ deleteWindow })}
        />
      </div>
      <div className={styles.field}>
        <h3 className={heads.groupHead}>APPEALS</h3>
        <Segmented
          wide
          label="Appeals"
          options={APPEAL_CHOICES}
          value={appeals}
          onChange={(appeals) => change({ appeals })}
        />
      </div>
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button look="danger" disabled={busy} aria-busy={busy} onClick={ban}>
          Ban
        </Button>
      </DialogActions>
    </Dialog>
  );
}
