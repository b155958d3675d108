// Changes the text of a roll, and leaves its labels as they are.

/** The roll itself, and what follows its "#". One inside a label belongs to that. */
export function parted(text: string): [roll: string, label?: string] {
  const trimmed = text.trim();
  // A roll may stand in double brackets, as in other programs.
  const inner = /^\[\[.*\]\]$/s.test(trimmed) ? trimmed.slice(2, -2) : trimmed;
  let depth = 0;
  for (let at = 0; at < inner.length; at++) {
    const sign = inner.charAt(at);
    if (sign === "[") depth++;
    else if (sign === "]") depth = Math.max(0, depth - 1);
    else if (sign === "#" && depth === 0) return [inner.slice(0, at), inner.slice(at + 1)];
  }
  return [inner];
}

function changeRoll(text: string, change: (roll: string) => string): string {
  const [roll, label] = parted(text);
  return label === undefined ? change(roll) : `${change(roll)}#${label}`;
}

/** After a sign or at the start: elsewhere "d1" drops a die. */
const LABEL_OR_DICE = /\[[^\]]*|(?<=^|[-+*/(])(\s*)(?:(\d+)\s*)?d(?=\s*[\d%])/gi;

/** For a critical hit: twice as many dice, and all else as it was. */
export const critDice = (text: string): string =>
  changeRoll(text, (roll) =>
    roll.replace(LABEL_OR_DICE, (match, blanks?: string, count = "1") =>
      blanks === undefined ? match : `${blanks}${2 * Number(count)}d`,
    ),
  );

export function withBonus(text: string, bonus: number): string {
  if (bonus === 0) return text;
  return changeRoll(text, (roll) => {
    const end = roll.trimEnd().length;
    return `${roll.slice(0, end)}${bonus > 0 ? "+" : "-"}${Math.abs(bonus)}${roll.slice(end)}`;
  });
}

/** How the twenty-sided die falls: once, or twice and the better or the worse of the two counts. */
export type RollMode = "normal" | "adv" | "dis";

const D20: Record<RollMode, string> = { normal: "1d20", adv: "2d20kh1", dis: "2d20kl1" };

export const withD20 = (text: string, mode: RollMode): string => text.replace(/^1d20/, D20[mode]);

/** Follows what was rolled for. */
export const MODE_WORDS: Record<RollMode, string> = {
  normal: "",
  adv: " (advantage)",
  dis: " (disadvantage)",
};
