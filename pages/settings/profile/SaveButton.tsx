import { useEffect, useState } from "react";
import { Button } from "../../foundation/controls/Button";
import { Note } from "../../foundation/controls/Note";
import type { ProfileForm } from "./useProfileForm";

const SAVED_MS = 2500;

export function SaveButton({ form }: { form: ProfileForm }) {
  const { problem, saving, isUnsaved, save } = form;
  // Counted, so that each save starts the time anew.
  const [saves, setSaves] = useState(0);
  useEffect(() => {
    if (saves === 0) return;
    const timer = setTimeout(() => setSaves(0), SAVED_MS);
    return () => clearTimeout(timer);
  }, [saves]);

  async function press(): Promise<void> {
    if (await save()) setSaves((count) => count + 1);
  }

  const label = saves > 0 && !isUnsaved ? "Saved" : "Save";
  return (
    <>
      {problem && <Note text={problem} />}
      <Button disabled={saving || !isUnsaved} aria-busy={saving} onClick={press}>
        {saving ? "Saving…" : label}
      </Button>
    </>
  );
}
