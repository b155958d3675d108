import { type FormEvent, useRef } from "react";
import { useDraft } from "../../../foundation/answers/drafts";
import { whereAsked } from "../../../foundation/answers/lateAnswers";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { Field } from "../../../foundation/controls/Field";
import styles from "./SendForm.module.css";

interface Props {
  label: string;
  placeholder: string;
  type?: "text" | "email";
  autoFocus?: boolean;
  /** On its button: at rest, and while it works. */
  words: { send: string; sending: string };
  /** Answers whether it went out. */
  onSend: (text: string) => Promise<boolean>;
}

/** One line that is sent, and then makes room for the next. */
export function SendForm({ words, onSend, ...field }: Props) {
  const { fields, change, forget } = useDraft({ text: "" });
  const [busy, run] = useBusy();
  const input = useRef<HTMLInputElement>(null);
  const text = fields.text.trim();

  function submit(event: FormEvent) {
    event.preventDefault();
    if (!text) return;
    void run(async () => {
      const [isSent, isHere] = await whereAsked(onSend(text));
      if (isSent) forget(fields);
      // A button that was pressed has lost the focus while it rested.
      if (isHere) input.current?.focus();
    });
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <Field
        ref={input}
        autoComplete="off"
        spellCheck={false}
        value={fields.text}
        onChange={(text) => change({ text })}
        trailing={
          <Button small type="submit" disabled={busy || !text} aria-busy={busy}>
            {busy ? words.sending : words.send}
          </Button>
        }
        {...field}
      />
    </form>
  );
}
