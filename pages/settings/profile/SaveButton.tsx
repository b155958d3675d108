/*
 * Saves the form on a press and shows its problem above the button. The label follows the form's
 * saving state first, then the short-lived success mark.
 */
import { Button } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import { useBriefly } from "../../foundation/useBriefly";
import type { ProfileForm } from "./useProfileForm";

const SAVED_MS = 2500;

export function SaveButton({ form }: { form: ProfileForm }) {
  const { problem, saving, isUnsaved, save } = form;
  const [isSaved, showSaved] = useBriefly<true>(SAVED_MS);

  async function press(): Promise<void> {
    if (await save()) showSaved(true);
  }

  // An edit within the 2500 ms brings back "Save" at once, since both conditions must hold.
  const label = isSaved && !isUnsaved ? "Saved" : "Save";
  return (
    <>
      {problem && <Note text={problem} />}
      <Button disabled={saving || !isUnsaved} aria-busy={saving} onClick={press}>
        {saving ? "Saving…" : label}
      </Button>
    </>
  );
}
