import type { SheetAttack } from "../rules/sheet";

/** Of attacks, as they are called on screen. */
export const KINDS: { value: SheetAttack["kind"]; label: string }[] = [
  { value: "melee", label: "Melee" },
  { value: "ranged", label: "Ranged" },
  { value: "spell", label: "Spell" },
];

export const kindLabel = (kind: SheetAttack["kind"]): string =>
  KINDS.find(({ value }) => value === kind)?.label ?? "";
