/** Rolls a d20 with a bonus, as the sheet says how to roll just now. `label` follows the character's name. */
export type RollCheck = (bonus: number, label: string) => Promise<unknown>;
