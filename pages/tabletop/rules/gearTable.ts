// What the tables of starting gear are written with.

export type PickSource =
  | "simple"
  | "martial"
  | "simple-melee"
  | "martial-melee"
  | "holy-symbol"
  | "arcane-focus"
  | "druidic-focus";

export interface GearItem {
  /** Of the reference. */
  id: string;
  qty?: number;
}

export interface GearPick {
  from: PickSource;
  count?: number;
}

export interface GearOption {
  label: string;
  items: GearItem[];
  picks?: GearPick[];
  /** In gold pieces. */
  gold?: number;
  /** The gold is there to be spent in the shop. */
  shop?: true;
}

export interface ClassGear {
  /** One option of each line. */
  choices: { options: GearOption[] }[];
  always: GearItem[];
  alwaysPicks?: GearPick[];
}

export type GearTable = ReadonlyMap<string, ClassGear>;

/** "dagger×2 lute" */
export const items = (text = ""): GearItem[] =>
  (text.match(/\S+/g) ?? []).map((word) => {
    const [id = "", qty] = word.split("×");
    return qty ? { id, qty: Number(qty) } : { id };
  });

export const option = (
  label: string,
  text?: string,
  more?: Pick<GearOption, "picks" | "gold">,
): GearOption => ({ label, items: items(text), ...more });

/** Anything of a kind. */
export const any = (label: string, from: PickSource, count?: number): GearOption =>
  option(label, "", { picks: [count ? { from, count } : { from }] });
