import { useId } from "react";
import type { MyBan } from "../../../../../bridge/records/constellations/NightWatch";
import { useDraft } from "../../../../foundation/answers/drafts";
import { useBusy } from "../../../../foundation/answers/useBusy";
import { Button } from "../../../../foundation/controls/Button";
import { TextArea } from "../../../../foundation/controls/Field";
import { Note } from "../../../../foundation/controls/Note";
import { Dialog, DialogActions, DialogTitle } from "../../../../foundation/dialogs/Dialog";
import { EmojiText } from "../../../../foundation/emoji/EmojiText";
import heads from "../../../../foundation/look/groupHead.module.css";
import { SmallPrint } from "../../../../foundation/rows/Section";
import { useProblem } from "../../../../foundation/useProblem";
import { nightWatchApi } from "../../basics/nightWatch/nightWatchApi";
import { myBans } from "./myBans";
import styles from "./WriteAppeal.module.css";

const APPEAL_MAX = 1000;

interface Props {
  ban: MyBan;
  onClose: () => void;
}

/** Asks those who have banned me to think again. */
export function WriteAppeal({ ban: { constellation, reason }, onClose }: Props) {
  const titleId = useId();
  const draft = useDraft({ text: "" }, `appeal to ${constellation.id}`);
  const { text } = draft.fields;
  const { problem, tell } = useProblem();
  const [busy, run] = useBusy();

  async function write(): Promise<boolean> {
    const answer = await myBans.write(nightWatchApi.appeal(constellation.id, text), tell);
    if (!answer?.ok) return false;
    // What shows below the dialog is then true when it goes.
    await myBans.load();
    return true;
  }

  const send = () =>
    run(async (isWanted) => {
      if ((await draft.whileSending(write())) && isWanted()) onClose();
    });

  return (
    <Dialog aria-labelledby={titleId} width={520} className={styles.dialog} onClose={onClose}>
      <DialogTitle id={titleId}>
        <EmojiText text={`Appeal your ban from ${constellation.name}`} />
      </DialogTitle>
      {reason && (
        <p>
          <EmojiText text={`Reason: “${reason}”`} />
        </p>
      )}
      <TextArea
        label={<span className={heads.groupHead}>YOUR APPEAL</span>}
        rows={4}
        data-autofocus
        data-written={draft.isWritten}
        maxLength={APPEAL_MAX}
        // What is on its way can't be written on.
        readOnly={busy}
        value={text}
        onChange={(text) => draft.change({ text })}
      />
      <SmallPrint>
        One appeal per ban (another 30 days after a “no”). Moderators see your name and this message
        only.
      </SmallPrint>
      {problem && <Note text={problem} />}
      <DialogActions>
        <Button look="quiet" onClick={onClose}>
          Cancel
        </Button>
        <Button disabled={busy || !text.trim()} aria-busy={busy} onClick={send}>
          Send appeal
        </Button>
      </DialogActions>
    </Dialog>
  );
}
