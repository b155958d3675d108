// What a ranged attack shoots with.
import type { SheetAttack, SheetItem } from "./sheet";

/** Names of attacks, each with those of its ammunition. The first that fits counts. */
const AMMUNITION: [attack: RegExp, ammunition: RegExp][] = [
  [/crossbow/i, /^(?:crossbow )?bolts?\b|\bcrossbow bolts?\b/i],
  [/\bbow\b|longbow|shortbow/i, /\barrows?\b/i],
  [/sling/i, /sling bullet|bullets?,? \(?sling/i],
  [/blowgun/i, /needle/i],
  [/musket|pistol/i, /firearm bullet|bullets?,? \(?firearm/i],
];

/** From which the next shot is taken: an empty one only when there is no other. Null where it takes none. */
export function ammoStack(
  inventory: readonly SheetItem[],
  { kind, name }: Pick<SheetAttack, "kind" | "name">,
): SheetItem | null {
  const known = AMMUNITION.find(([attack]) => attack.test(name));
  if (kind !== "ranged" || !known) return null;
  const [, ammunition] = known;
  const stacks = inventory.filter(
    // A case of bolts is a thing to wear.
    (item) => ammunition.test(item.name) && !/^case/i.test(item.name) && !item.armor,
  );
  return stacks.find(({ qty }) => qty > 0) ?? stacks[0] ?? null;
}
