// Whether a text holds a blocked word, however somebody has spelled it. What that costs grows with the
// text's length alone.

/** What people write in place of a letter. "1" may be an "i" or an "l", so these count as one. */
const LOOKALIKES = new Map(
  Object.entries({
    o: "0οо",
    i: "1lіι",
    e: "3еε",
    a: "4@аα",
    s: "5$ѕ",
    t: "7τ",
    b: "8",
    c: "с",
    p: "рρ",
    x: "х",
    y: "у",
  }).flatMap(([letter, others]) => [...others].map((other) => [other, letter] as const)),
);

const fold = (text: string) =>
  Array.from(text.normalize("NFKD").toLowerCase(), (letter) => LOOKALIKES.get(letter) ?? letter)
    .join("")
    .replace(/\p{M}/gu, "");

/** "*" stands for any letters. Each piece is looked for from where the one before it ends. */
function fits(word: string, pattern: string): boolean {
  const [start = "", ...pieces] = pattern.split("*");
  const end = pieces.pop();
  if (end === undefined) return word === start;
  if (!word.startsWith(start) || !word.endsWith(end)) return false;
  let from = start.length;
  for (const piece of pieces) {
    const at = word.indexOf(piece, from);
    if (at < 0) return false;
    from = at + piece.length;
  }
  return from + end.length <= word.length;
}

/** The first of the blocked words and phrases that the text holds. */
export function blockedIn(text: string, blocked: readonly string[]): string | undefined {
  const words = fold(text).match(/[\p{L}\p{N}]+/gu) ?? [];
  return blocked.find((phrase) => {
    const patterns = fold(phrase).match(/[\p{L}\p{N}*]+/gu) ?? [];
    return words.some((_, from) =>
      patterns.every((pattern, index) => fits(words[from + index] ?? "", pattern)),
    );
  });
}
