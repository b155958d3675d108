/*
 * Edits the custom status text together with the time after which it clears, and shows when that
 * will be. The stored status is turned into starting fields, a draft holds what is changed, and
 * comparing the two decides whether Save can be pressed and which end is shown. Save, Enter and
 * the clear button all run through one function, which marks the form busy and sends the text
 * through the parent's onSave.
 */
import { type SubmitEvent, useMemo } from "react";
import {
  type MyStatus,
  STATUS_CLEAR_AFTER,
  type StatusChanges,
} from "../../../bridge/records/MyStatus";
import { useDraft } from "../../foundation/answers/drafts";
import { useBusy } from "../../foundation/answers/useBusy";
import { Button } from "../../foundation/controls/Button";
import { Field } from "../../foundation/controls/Field";
import { IconButton } from "../../foundation/controls/IconButton";
import { ClockIcon, CloseIcon } from "../../foundation/icons/editing";
import { useMinuteClock } from "../../foundation/time/minuteClock";
import {
  STATUS_CLEAR_LABEL,
  statusClearChoiceFor,
  statusClearEndsAt,
  statusEndsLine,
} from "../../foundation/time/statusExpiry";
import { localTimeZone, localZoneOrUtc } from "../../foundation/time/zones";
import styles from "./StatusTextForm.module.css";

/**
 * Limits the field and stands in the counter, which shows the untrimmed length. Both count UTF-16
 * units, so an emoji such as 🎮 takes two of the 80.
 */
const CUSTOM_STATUS_MAX = 80;

interface Props {
  current: MyStatus;
  /** Answers whether the change was saved. */
  onSave: (changes: StatusChanges) => Promise<boolean>;
}

/** My own words, and when they go. */
export function StatusTextForm({ current, onSave }: Props) {
  const { statusText, statusTextEndsAt } = current;
  // Taken once: as time passes, another choice comes nearest to the same end.
  const kept = useMemo(
    () => (statusText ? statusClearChoiceFor(statusTextEndsAt) : "never"),
    [statusText, statusTextEndsAt],
  );
  // What the draft is measured against. Without a status text these are an empty string and
  // "never", so an untouched form counts as unchanged.
  const loaded = { text: statusText ?? "", clearAfter: kept };
  const { fields, change, isWritten, whileSending } = useDraft(loaded, "status");
  const [busy, run] = useBusy();

  const { clearAfter } = fields;
  // Compared without outer spaces, as it is sent: "Lunch " against a stored "Lunch" is no new text
  // and leaves Save disabled.
  const text = fields.text.trim();
  const isNewText = text !== (statusText ?? "");
  // A new end enables Save only together with some text, since an empty status has nothing to
  // clear later.
  const isNewEnd = clearAfter !== kept;
  // Untouched words show the end that is stored; once the text or the choice differs, the end is
  // reckoned from the present minute. With "Lunch" stored until 15:00, the line keeps to 15:00 as
  // the clock runs, but after an edit it moves along with the clock, because saving would start
  // the span anew.
  const endLine = useMinuteClock(({ now }) => {
    const isKept = statusText && !isNewText && !isNewEnd;
    const end = isKept ? statusTextEndsAt : statusClearEndsAt(clearAfter, now, localZoneOrUtc());
    return statusEndsLine(end, now);
  });

  // Takes the text as an argument because clear() calls it right after change(): in that render
  // fields.text still holds the old words, and they would be sent again.
  const save = (typed: string) =>
    run(async () => {
      const statusText = typed.trim();
      const end = { statusClearAfter: clearAfter, timeZone: localTimeZone() };
      // Spreading an empty string adds no keys, so clearing sends just { statusText: "" }, without
      // an end or a time zone.
      await whileSending(onSave({ statusText, ...(statusText && end) }));
    });

  function submit(event: SubmitEvent): void {
    // Enter in the text field arrives here. Without this the browser would submit the form itself
    // and load the page anew.
    event.preventDefault();
    void save(fields.text);
  }

  function clear(): void {
    // Empties the field at once, before the answer to the save has come.
    change({ text: "" });
    void save("");
  }

  return (
    <form className={styles.form} onSubmit={submit}>
      <div className={styles.text}>
        <Field
          label="Custom status"
          placeholder="What's happening?"
          maxLength={CUSTOM_STATUS_MAX}
          data-written={isNewText && isWritten}
          autoComplete="off"
          value={fields.text}
          onChange={(text) => change({ text })}
          trailing={
            statusText && (
              <IconButton label="Clear custom status" title="Clear" disabled={busy} onClick={clear}>
                <CloseIcon size={14} />
              </IconButton>
            )
          }
        />
        <small>
          {fields.text.length}/{CUSTOM_STATUS_MAX}
        </small>
      </div>
      <fieldset className={styles.ends}>
        <legend>Clear after</legend>
        {STATUS_CLEAR_AFTER.map((choice) => (
          <button
            key={choice}
            type="button"
            className={styles.choice}
            aria-pressed={choice === clearAfter}
            onClick={() => change({ clearAfter: choice })}
          >
            {STATUS_CLEAR_LABEL[choice]}
          </button>
        ))}
      </fieldset>
      <p className={styles.end}>
        <ClockIcon size={14} />
        {endLine}
      </p>
      {/* Not the form's own button: while that rests, a browser passes over Enter. */}
      <Button
        small
        disabled={busy || !(isNewText || (isNewEnd && text))}
        aria-busy={busy}
        onClick={() => save(fields.text)}
      >
        Save
      </Button>
    </form>
  );
}
