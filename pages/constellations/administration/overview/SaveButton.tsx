import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useBriefly } from "../../../foundation/useBriefly";
import { useIsBusy } from "../basics/changes";

const SAVED_MS = 1800;

interface Props {
  label: string;
  small?: boolean;
  isChanged: boolean;
  /** Tells whether it has worked. */
  save: () => Promise<boolean>;
}

export function SaveButton({ label, small, isChanged, save }: Props) {
  const isBusy = useIsBusy();
  const [busy, once] = useBusy();
  const [isSaved, showSaved] = useBriefly<true>(SAVED_MS);
  return (
    <Button
      small={small}
      disabled={isBusy || !isChanged}
      aria-busy={busy}
      onClick={() => once(async () => (await save()) && showSaved(true))}
    >
      {isSaved && !isChanged ? "Saved" : label}
    </Button>
  );
}
