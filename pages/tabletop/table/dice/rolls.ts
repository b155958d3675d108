// What the pieces that show a roll say of it.
import type { Roll } from "../../../../bridge/records/tabletop/Roll";
import type { CfContextValue } from "../../basics/cf";

/** The character that it was rolled for, where the table knows one, or whoever rolled. */
export const whoRolled = ({ t, nameOf }: CfContextValue, { characterId, userId }: Roll): string =>
  t.characters.find(({ id }) => id === characterId)?.name ?? nameOf(userId);

/** What it is for. */
export const labelOf = ({ label, result }: Roll): string | null => label || result.label;

export type Luck = "best" | "worst" | undefined;

export const luckOf = ({ result: { natural } }: Roll): Luck =>
  natural === 20 ? "best" : natural === 1 ? "worst" : undefined;

export function totalInWords(roll: Roll): string {
  const luck = luckOf(roll) ? `, natural ${roll.result.natural}` : "";
  return `Total ${roll.total}${luck}`;
}

/** All that matters, to be read out. */
export const inWords = (cf: CfContextValue, roll: Roll): string =>
  `${whoRolled(cf, roll)}: ${labelOf(roll) || roll.expression}. ${totalInWords(roll)}`;

/** Whether it shows over the map too: mine does, and so does what concerns everybody. */
export const landsOnMap = ({ me }: CfContextValue, roll: Roll): boolean =>
  roll.userId === me.id || roll.characterId !== null || luckOf(roll) === "best";
