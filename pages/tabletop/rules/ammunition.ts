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

/** Null for an attack that needs none. */
export function ammoTest({
  kind,
  name,
}: Pick<SheetAttack, "kind" | "name">): ((name: string) => boolean) | null {
  const known = kind === "ranged" && AMMUNITION.find(([attack]) => attack.test(name));
  return known ? (ammunition) => known[1].test(ammunition) : null;
}

/** From which the next shot is taken: an empty one only when there is no other. */
export function ammoStack(
  inventory: readonly SheetItem[],
  attack: Pick<SheetAttack, "kind" | "name">,
): SheetItem | null {
  const isAmmo = ammoTest(attack);
  if (!isAmmo) return null;
  const stacks = inventory.filter(
    // A case of bolts is a thing to wear.
    ({ name, armor }) => isAmmo(name) && !/^case/i.test(name) && !armor,
  );
  return stacks.find(({ qty }) => qty > 0) ?? stacks[0] ?? null;
}
