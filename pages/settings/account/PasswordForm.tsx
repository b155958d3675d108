/*
 * Changes the password from a form within the account page. `submit` checks the fields in order
 * and stops at the first fault; only then does `save` send them, under `run`, whose busy flag
 * disables the button. The outcome is a notice below the form, a fault at a field, or a toast if
 * the form is no longer wanted. Typing in either field takes the notice away.
 */
import { type SubmitEvent, useId, useState } from "react";
import { whereAsked } from "../../foundation/answers/lateAnswers";
import { answerOf } from "../../foundation/answers/session";
import { useBusy } from "../../foundation/answers/useBusy";
import { nimbro } from "../../foundation/bridge";
import { Button } from "../../foundation/controls/Button";
import { Checkbox } from "../../foundation/controls/Checkbox";
import { Note } from "../../foundation/controls/Note";
import { showToast } from "../../foundation/toast";
import { missingRule } from "../../people/basics/account/passwords";
import { StrengthMeter } from "../../people/basics/account/StrengthMeter";
import { signedOutOf } from "./devices/deviceTexts";
import { PasswordEntry } from "./form/PasswordEntry";
import { useEntries } from "./form/useEntries";
import styles from "./PasswordForm.module.css";

const BLANK = { currentPassword: "", newPassword: "" };

export function PasswordForm() {
  const meterId = useId();
  const { form, fields, bind, focusOn, ...entries } = useEntries(BLANK);
  const [signOutOthers, setSignOutOthers] = useState(true);
  const [notice, setNotice] = useState<string | null>(null);
  const [busy, run] = useBusy();

  function submit(event: SubmitEvent) {
    // Otherwise the browser would send the form itself and load the page anew.
    event.preventDefault();
    // A press too many must not hide that the last one has worked.
    if (notice && !fields.currentPassword && !fields.newPassword) return;
    // From here on this is a new attempt, and the news of the last one must not stand beside a
    // fault.
    setNotice(null);
    if (!fields.currentPassword) {
      return entries.objectTo("currentPassword", "Enter your current password.");
    }
    // Nothing comes back when every rule is met. The rule is put in lower case because it ends a
    // sentence: "lanterns" has no digit and gives "Your new password needs: one number."
    const missing = missingRule(fields.newPassword)?.toLowerCase();
    if (missing) return entries.objectTo("newPassword", `Your new password needs: ${missing}.`);
    void run(save);
  }

  async function save(isWanted: () => boolean): Promise<void> {
    entries.clearFaults();
    const { currentPassword, newPassword } = fields;
    const [answer, isHere] = await whereAsked(
      answerOf(nimbro.account.changePassword(currentPassword, newPassword, signOutOthers)),
    );
    // Without an answer there is nothing to tell, and what was typed stays.
    if (!answer) return;
    if (answer.ok) {
      const { signedOut } = answer.data;
      // Empties both fields, which is what lets `submit` recognise a press too many. A refusal
      // skips this, so the person can correct what they typed.
      entries.forget(fields);
      // Two devices give "Password updated. Signed out of 2 other devices."; none gives just
      // "Password updated."
      setNotice(`Password updated.${signedOut > 0 ? ` ${signedOutOf(signedOut)}` : ""}`);
      return;
    }
    // `named` is the field that got the blame, if one did. The toast below prefers the text for
    // that field and falls back on the general message when there is none.
    const named = entries.refuse(answer, ["currentPassword", "newPassword"], "newPassword");
    // Whoever has left the page thinks that the new one works.
    if (!isWanted()) showToast((named && answer.fields?.[named]) ?? answer.message);
    else if (named && isHere) focusOn(named);
  }

  return (
    <form ref={form} className={styles.form} noValidate onSubmit={submit}>
      <div className={styles.fields} onInput={() => setNotice(null)}>
        <PasswordEntry label="Current password" {...bind("currentPassword")} />
        <PasswordEntry
          label="New password"
          autoComplete="new-password"
          aria-describedby={meterId}
          {...bind("newPassword")}
        >
          <StrengthMeter id={meterId} password={fields.newPassword} />
        </PasswordEntry>
      </div>
      <div className={styles.end}>
        <Checkbox checked={signOutOthers} onChange={setSignOutOthers}>
          Sign me out of Nimbro on all other devices
        </Checkbox>
        <Button small type="submit" disabled={busy} aria-busy={busy}>
          {busy ? "Updating…" : "Update password"}
        </Button>
      </div>
      {notice && <Note ok text={notice} />}
    </form>
  );
}
