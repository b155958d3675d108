/*
 * Edits the nickname that the viewer gives somebody, and saves or removes it. The text lives in a
 * draft; saving goes through saveNickname, with null standing for no nickname. An answer may come
 * after more typing or after the form has gone, so both are checked before the form closes or
 * shows a problem.
 */
import { type FormEvent, useRef, useState } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import { Note } from "../../../foundation/controls/Note";
import { OnEscape } from "../../../foundation/layers/OnEscape";
import { showToast } from "../../../foundation/toast";
import styles from "./NicknameRow.module.css";
import { saveNickname } from "./saveNickname";

/**
 * Limits the text as typed, before submit trims the spaces.
 */
const NICKNAME_MAX = 32;

interface Props {
  userId: string;
  nickname: string | null;
  placeholder: string;
  onClose: () => void;
}

export function NicknameForm({ userId, nickname, placeholder, onClose }: Props) {
  const field = useRef<HTMLInputElement>(null);
  // The key holds the user's id, so that what was typed for one person isn't offered for another.
  const draft = useDraft({ text: nickname ?? "" }, `nickname of ${userId}`);
  const { text } = draft.fields;
  const [problem, setProblem] = useState<string | null>(null);
  // Read only while busy: null marks the remove button as the one at work, a name marks Save.
  const [sent, setSent] = useState<string | null>(null);
  const [hasFocus, setHasFocus] = useState(true);
  const [busy, run] = useBusy();

  // Here text is what the field held when save was called. If "Mo" is sent and the field says
  // "Momo" by the time of the answer, the two differ and the form stays open.
  const save = (name: string | null) =>
    run(async (isWanted) => {
      setProblem(null);
      setSent(name);
      // Once the form is no longer wanted nobody would see a note in it, so the message becomes a
      // toast.
      const tell = (message: string) => (isWanted() ? setProblem(message) : showToast(message));
      const answer = await draft.whileSending(saveNickname(userId, name, tell));
      // What was typed since then is still to be saved.
      if (answer?.ok && isWanted() && field.current?.value === text) onClose();
    });

  function submit(event: FormEvent): void {
    event.preventDefault();
    // "  Mo " is sent as "Mo"; three spaces trim to an empty text and are sent as null, which
    // removes the nickname.
    void save(text.trim() || null);
  }

  return (
    <form
      className={styles.form}
      onSubmit={submit}
      onFocus={() => setHasFocus(true)}
      // A button that rests loses the focus to nothing: that is no leaving.
      onBlur={({ relatedTarget }) => setHasFocus(!relatedTarget)}
    >
      {/* Elsewhere on the card, Escape closes the card. */}
      {hasFocus && <OnEscape onEscape={onClose} />}
      <Field
        ref={field}
        label="Nickname · only you see it"
        value={text}
        onChange={(text) => draft.change({ text })}
        maxLength={NICKNAME_MAX}
        data-written={draft.isWritten}
        placeholder={placeholder}
        autoComplete="off"
        autoFocus
      />
      {problem && <Note text={problem} />}
      <div className={styles.buttons}>
        {nickname && (
          <Button
            look="quiet"
            small
            disabled={busy}
            aria-busy={busy && sent === null}
            onClick={() => save(null)}
          >
            Remove nickname
          </Button>
        )}
        <Button look="quiet" small onClick={onClose}>
          Cancel
        </Button>
        <Button type="submit" small disabled={busy} aria-busy={busy && sent !== null}>
          Save
        </Button>
      </div>
    </form>
  );
}
