import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { passFocusUp } from "../../../foundation/rows/passFocus";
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

/** Once all is saved it rests, and the focus stays with what is around it. */
export function SaveButton({ label, small, isChanged, save }: Props) {
  const isBusy = useIsBusy();
  const [busy, once] = useBusy();
  const [isSaved, showSaved] = useBriefly<true>(SAVED_MS);
  return (
    <Button
      small={small}
      disabled={isBusy || !isChanged}
      aria-busy={busy}
      onClick={({ currentTarget }) => {
        passFocusUp(currentTarget);
        void once(async () => (await save()) && showSaved(true));
      }}
    >
      {isSaved && !isChanged ? "Saved" : label}
    </Button>
  );
}
