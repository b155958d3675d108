/** Cuts a name around the first word that begins with what was searched for, to highlight that. */
export function splitMatch(
  text: string,
  query: string,
): [before: string, match: string, after: string] | null {
  const wanted = query.trim().toLowerCase();
  if (!wanted) return null;
  let start = 0;
  for (const word of text.split(" ")) {
    if (text.slice(start).toLowerCase().startsWith(wanted)) {
      // Measured in the text itself: "İ" grows longer in lower case.
      let end = start;
      while (text.slice(start, end).toLowerCase().length < wanted.length) end++;
      return [text.slice(0, start), text.slice(start, end), text.slice(end)];
    }
    start += word.length + 1;
  }
  return null;
}
