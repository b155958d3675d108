import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { useBusy } from "../../../foundation/answers/useBusy";
import { Button } from "../../../foundation/controls/Button";
import { useCfStore } from "../../basics/cf";
import { useHubCopy } from "../hub/hubCopy";

/** As it was last saved. */
export function AddToLoot({ item: { id, name } }: { item: HomebrewEntry }) {
  const cf = useCfStore();
  const { addToLoot } = useHubCopy();
  const [busy, run] = useBusy();

  async function add(): Promise<void> {
    const found = { id: `h${Date.now().toString(36)}`, name, qty: 1, notes: "", homebrewId: id };
    if (await addToLoot(found))
      cf.getState().say(`${name} is in the party loot. Give it to someone there.`);
  }

  return (
    <Button
      small
      look="quiet"
      disabled={busy}
      aria-busy={busy}
      // The second half of a double click would add another one.
      onClick={({ detail }) => detail < 2 && void run(add)}
    >
      Add to party loot
    </Button>
  );
}
