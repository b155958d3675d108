import type { PartyLoot } from "../../../../../bridge/records/tabletop/Hub";

interface Props {
  /** It may be ahead of what the server has, while somebody types. */
  loot: PartyLoot;
  /** From the overview, to the whole of it. */
  onOpen?: () => void;
}

/** How rich the party is, and the way to split its coins. */
export const LootSummary = ({ loot }: Props) => <section>{loot.items.length}</section>;
