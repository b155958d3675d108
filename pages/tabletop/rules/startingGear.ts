// What a new character begins with, as the player chooses it from the table of the class.
import { round } from "./arithmetic";
import { GEAR_2014 } from "./gear2014";
import { GEAR_2024 } from "./gear2024";
import type { ClassGear, GearPick, GearTable, PickSource } from "./gearTable";
import type { SrdItem } from "./reference";
import type { RulesSet } from "./rulesSets";

/** Places of the chosen options, one for each line; ids of picked items by their keys; and of bought ones. */
export interface GearSelection {
  options: (number | null)[];
  picks: Readonly<Record<string, string>>;
  bought: string[];
}

export interface ResolvedGear {
  /** Each once, with how many there are. */
  equipment: SrdItem[];
  gold: number;
  /** What is left to spend. */
  budget: number;
  shopping: boolean;
  /** What is still to do first. */
  open: string | null;
}

const STARTING_GEAR: Record<RulesSet, GearTable> = { "2014": GEAR_2014, "2024": GEAR_2024 };

export const gearFor = (rules: RulesSet, classId: string): ClassGear | null =>
  STARTING_GEAR[rules].get(classId) ?? null;

export const emptyGear = (): GearSelection => ({ options: [], picks: {}, bought: [] });

/** One for each item to pick. That of the second item of the first pick on the second line is "c1.0.1". */
export const pickKeys = (prefix: string, picks: readonly GearPick[] = []) =>
  picks.flatMap((pick, at) =>
    Array.from({ length: pick.count ?? 1 }, (_, n) => ({ key: `${prefix}.${at}.${n}`, pick })),
  );

const FOCUSES = new Map<PickSource, string[]>([
  ["holy-symbol", ["amulet", "emblem", "reliquary"]],
  ["arcane-focus", ["crystal", "orb", "rod", "staff", "wand"]],
  ["druidic-focus", ["sprig-of-mistletoe", "totem", "wooden-staff", "yew-wand"]],
]);

/** What there is to pick from. */
export function pickChoices({ from }: GearPick, items: readonly SrdItem[]): SrdItem[] {
  const ids = FOCUSES.get(from);
  if (ids) return ids.flatMap((id) => items.find((item) => item.id === id) ?? []);
  const [category, melee] = from.split("-");
  return items
    .filter(({ kind, weapon }) => kind === "weapon" && weapon?.category === category)
    .filter(({ weapon }) => !(melee && weapon?.ranged))
    .sort((a, b) => a.name.localeCompare(b.name));
}

/** Decimals of gold don't add up to the last digit. */
const CRUMB = 1e-9;
const cents = (gold: number) => round(gold * 100) / 100;

export const canAfford = (budget: number, { cost }: SrdItem): boolean => cost <= budget + CRUMB;

function openLine(at: number, { choices }: ClassGear): string {
  return choices.length > 1
    ? `Choose line ${at + 1} of your starting equipment.`
    : "Choose your starting equipment.";
}

/** What has been chosen, picked and bought, and what of the money is left. */
export function resolveGear(
  gear: ClassGear | null,
  selection: GearSelection,
  items: readonly SrdItem[],
): ResolvedGear {
  const taken = new Map<string, SrdItem>();
  let open: string | null = null;
  let coins = 0;
  let budget = 0;

  function add(id: string, count = 1): void {
    const item = taken.get(id) ?? items.find((each) => each.id === id);
    if (item) taken.set(id, { ...item, qty: (taken.get(id)?.qty ?? 0) + count });
  }
  function addPicks(prefix: string, picks: GearPick[] | undefined): void {
    for (const { key } of pickKeys(prefix, picks)) {
      const id = selection.picks[key];
      if (id) add(id);
      else open ??= "Pick the items marked “Choose”.";
    }
  }

  for (const [at, { options }] of gear?.choices.entries() ?? []) {
    const option = options[selection.options[at] ?? -1];
    if (gear && !option) open ??= openLine(at, gear);
    if (!option) continue;
    for (const { id, qty } of option.items) add(id, qty);
    addPicks(`c${at}`, option.picks);
    if (option.shop) budget += option.gold ?? 0;
    else coins += option.gold ?? 0;
  }
  for (const { id, qty } of gear?.always ?? []) add(id, qty);
  addPicks("a", gear?.alwaysPicks);

  const shopping = budget > 0;
  for (const id of shopping ? selection.bought : []) {
    const item = items.find((each) => each.id === id);
    if (!item || !canAfford(budget, item)) continue;
    budget = cents(budget - item.cost);
    add(id);
  }
  return { equipment: [...taken.values()], gold: cents(coins + budget), budget, shopping, open };
}
