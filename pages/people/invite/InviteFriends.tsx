/*
 * A form that invites one person by e-mail. What is typed is kept in a draft; the trimmed text is
 * what gets checked, sent and named in the reply. A submit passes through `run`, which supplies
 * the busy flag, and then `draft.whileSending`, and both can disable the button. One note holds
 * the latest outcome, and typing or a new attempt clears it.
 */
import { type FormEvent, useState } from "react";
import { useDraft } from "../../foundation/answers/drafts";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { Note, type NoteProps } from "../../foundation/controls/Note";
import { showToast } from "../../foundation/toast";
import { isEmailAddress } from "../basics/account/emailAddress";
import styles from "./invites.module.css";

const ADDRESS_MAX = 320;

/**
 * Kept outside the component so that it is the same function on every render. React calls a ref
 * callback again when its identity changes, which would pull the focus back while somebody types.
 * It gets null when the field goes away.
 */
function bringForward(field: HTMLInputElement | null): void {
  // The browser's own scroll is held back so that the next line alone decides where the field ends
  // up.
  field?.focus({ preventScroll: true });
  field?.scrollIntoView({ block: "center" });
}

interface Props {
  /** The field comes into view and takes the focus. */
  focus?: boolean;
  onInvited: () => void;
}

/** Invites somebody who has no account yet, by e-mail. */
export function InviteFriends({ focus, onInvited }: Props) {
  const draft = useDraft({ text: "" }, "friend to invite");
  const { text } = draft.fields;
  const [note, setNote] = useState<NoteProps>();
  const [busy, run] = useBusy();
  const address = text.trim();

  function change(text: string): void {
    draft.change({ text });
    setNote(undefined);
  }

  async function send(isWanted: () => boolean): Promise<void> {
    if (!isEmailAddress(address)) return setNote({ text: "Enter a valid email address." });
    setNote(undefined);
    // `isWanted` is asked when the message arrives, not when sending starts: a note if it still
    // holds, a toast if not.
    const tell = (text: string) => (isWanted() ? setNote({ text }) : showToast(text));
    const result = await draft.whileSending(answerOf(nimbro.friends.invite(address), tell));
    if (result?.ok) {
      // `address` is the one from the render that submitted, so the note names what was sent even
      // if the field has changed since.
      setNote({ ok: true, text: `Invite sent to ${address}.` });
      onInvited();
    }
  }

  function submit(event: FormEvent): void {
    event.preventDefault();
    if (address) void run(send);
  }

  return (
    <form noValidate className={styles.mail} onSubmit={submit}>
      <div className={styles.words}>
        <h3>Invite your friends</h3>
        <p>
          Not on Nimbro yet? We'll email them an invite from you. When they join, you're friends.
        </p>
      </div>
      <Field
        ref={focus ? bringForward : undefined}
        type="email"
        label="Friend's email address"
        placeholder="friend@example.com"
        maxLength={ADDRESS_MAX}
        data-written={draft.isWritten}
        value={text}
        onChange={change}
        trailing={
          <Button
            small
            type="submit"
            disabled={busy || draft.isUnderWay || !address}
            aria-busy={busy}
          >
            {busy ? "Sending…" : "Send invite"}
          </Button>
        }
      />
      {note && <Note {...note} />}
    </form>
  );
}
