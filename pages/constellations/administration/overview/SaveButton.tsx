import { Button } from "../../../foundation/controls/Button";
import { useOnce } from "../../../foundation/rows/useOnce";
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
  const { once, busy } = useOnce();
  const [isSaved, showSaved] = useBriefly<true>(SAVED_MS);
  return (
    <Button
      small={small}
      {...once(async () => (await save()) && showSaved(true))}
      disabled={isBusy || !isChanged}
      aria-busy={busy}
    >
      {isSaved && !isChanged ? "Saved" : label}
    </Button>
  );
}
