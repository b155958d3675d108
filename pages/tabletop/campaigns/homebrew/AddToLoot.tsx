import type { HomebrewEntry } from "../../../../bridge/records/tabletop/Homebrew";
import { WorkButton } from "../../../foundation/controls/WorkButton";
import { useCfStore } from "../../basics/cf";
import { pieceId } from "../../basics/ids";
import { useHubCopy } from "../hub/hubCopy";

/** As it was last saved. */
export function AddToLoot({ item: { id, name } }: { item: HomebrewEntry }) {
  const cf = useCfStore();
  const { addToLoot } = useHubCopy();

  async function add(): Promise<void> {
    const found = { id: pieceId("h"), name, qty: 1, notes: "", homebrewId: id };
    if (await addToLoot(found))
      cf.getState().say(`${name} is in the party loot. Give it to someone there.`);
  }

  return (
    <WorkButton look="quiet" small work={add}>
      Add to party loot
    </WorkButton>
  );
}
