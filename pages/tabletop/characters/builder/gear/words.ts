// What starting gear is called.
import type { GearItem, GearOption, PickSource } from "../../../rules/gearTable";
import type { SrdItem } from "../../../rules/reference";

/** After "Choose". */
export const PICK_LABEL: Record<PickSource, string> = {
  simple: "a simple weapon",
  martial: "a martial weapon",
  "simple-melee": "a simple melee weapon",
  "martial-melee": "a martial melee weapon",
  "holy-symbol": "a holy symbol",
  "arcane-focus": "an arcane focus",
  "druidic-focus": "a druidic focus",
};

/** "2 Daggers", "20 Arrows". */
export function countedName(name: string, count = 1): string {
  if (count <= 1) return name;
  return `${count} ${name}${/s$/i.test(name) ? "" : "s"}`;
}

/** Those that the reference doesn't know show their ids. */
export const namesOf = (list: readonly GearItem[], items: readonly SrdItem[]): string =>
  list
    .map(({ id, qty }) => countedName(items.find((item) => item.id === id)?.name ?? id, qty))
    .join(", ");

/** All that comes with an option. */
export const optionText = (
  { items: list, gold, shop }: GearOption,
  items: readonly SrdItem[],
): string => [namesOf(list, items), gold && !shop ? `${gold} GP` : ""].filter(Boolean).join(" · ");

/** Empty for what weighs nothing. */
export const weightText = ({ weight }: SrdItem): string => (weight ? `${weight} lb` : "");
