import { useId, useState } from "react";
import { TEAM_REPLY_MAX, type TeamNotice } from "../../../bridge/records/Notice";
import { useBusy } from "../../foundation/answers/useBusy";
import { Firefly } from "../../foundation/brand/Firefly";
import { Tag } from "../../foundation/controls/Badge";
import { Button } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import { DialogActions, DialogTitle } from "../../foundation/dialogs/Dialog";
import { UnaskedDialog } from "../../foundation/dialogs/UnaskedDialog";
import { EmojiText } from "../../foundation/emoji/EmojiText";
import { SUPPORT_EMAIL } from "../../foundation/site";
import styles from "./TeamNoticeDialog.module.css";

interface Props {
  notice: TeamNotice;
  onSeen: () => void;
  /** Says whether the reply was sent. */
  onReply?: (text: string) => Promise<boolean>;
}

/** A word of the team to one person, who has to say that they have read it. */
export function TeamNoticeDialog({ notice, onSeen, onReply }: Props) {
  const id = useId();
  const [reply, setReply] = useState("");
  const [failed, setFailed] = useState(false);
  const [busy, run] = useBusy();
  const isMessage = notice.kind === "message";
  const send = isMessage && notice.allowReply ? onReply : undefined;
  const text = reply.trim();

  const sendReply = () =>
    run(async (isWanted) => {
      setFailed(false);
      const wasSent = await send?.(text);
      if (isWanted()) setFailed(!wasSent);
    });

  return (
    <UnaskedDialog
      aria-labelledby={`${id}-title`}
      aria-describedby={`${id}-body`}
      width={440}
      className={styles.dialog}
      // Only its own buttons close it.
      onClose={() => {}}
    >
      <header>
        <span className={styles.face}>
          <Firefly width={48} glowing />
        </span>
        <DialogTitle id={`${id}-title`}>
          {isMessage ? "Nimbro Team " : "A message from the Nimbro team"}
          {isMessage && <Tag>Official</Tag>}
        </DialogTitle>
      </header>
      <p id={`${id}-body`} className={isMessage ? styles.bubble : styles.words}>
        <EmojiText text={notice.body} />
      </p>
      {send ? (
        <textarea
          className={styles.reply}
          aria-label="Reply to the Nimbro team"
          rows={3}
          maxLength={TEAM_REPLY_MAX}
          placeholder="Write a reply (optional)"
          value={reply}
          disabled={busy}
          onChange={({ target }) => setReply(target.value)}
        />
      ) : (
        <p className={styles.foot}>
          Questions? Email <strong>{SUPPORT_EMAIL}</strong>.
        </p>
      )}
      <footer>
        {failed && <Note text="That didn't send. Check your connection and try again." />}
        <DialogActions>
          {send && text ? (
            <>
              <Button look="quiet" disabled={busy} onClick={onSeen}>
                Close
              </Button>
              <Button disabled={busy} aria-busy={busy} onClick={sendReply}>
                {busy ? "Sending…" : "Send reply"}
              </Button>
            </>
          ) : (
            <Button data-autofocus onClick={onSeen}>
              {isMessage ? "Got it" : "I understand"}
            </Button>
          )}
        </DialogActions>
      </footer>
    </UnaskedDialog>
  );
}
