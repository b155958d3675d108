import type { JournalKind } from "../../../../../bridge/records/tabletop/Hub";

export const KINDS: readonly { value: JournalKind; label: string }[] = [
  { value: "npc", label: "NPC" },
  { value: "place", label: "Place" },
  { value: "item", label: "Item" },
  { value: "lore", label: "Lore" },
];

export const kindWord = (kind: JournalKind): string =>
  KINDS.find(({ value }) => value === kind)?.label ?? "Lore";
