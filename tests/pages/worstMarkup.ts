/** Bodies of about this length, each made to send a careless parser over the same text again. */
export function worstMarkup(length: number): Record<string, string> {
  const fill = (piece: string) => piece.repeat((length - 24) / piece.length);
  return {
    "openers that never close": fill("*a "),
    "openers of every kind": fill("||a **b ~~c *d _e "),
    "openers inside three marks": `||~~**${fill("*a _b ")}c**~~||`,
    "openers between backticks": fill("_a `\n"),
    "bold runs to step over": fill(" *a**b**"),
    "closers inside words": fill(" _a_b"),
    "thousands of nested marks": fill("||~~*a*~~||"),
    "nothing but asterisks": fill("*"),
    "a link of brackets": `https://a${fill(")")}`,
    "links too short to count": fill("http://. "),
    "thousands of blocks": fill(">\n*\n"),
  };
}
