// What the composer's format buttons do to its text and selection.

const WRAP = { b: "**", i: "*", s: "~~", code: "`", spoiler: "||" };
const QUOTE = "> ";

export type FormatAction = keyof typeof WRAP | "quote" | "codeblock";

export interface SelectedText {
  text: string;
  start: number;
  end: number;
}

/** A text, cut where its selection starts and ends. */
type Cut = [before: string, selected: string, after: string];

function toggleMark([before, selected, after]: Cut, mark: string): Cut {
  const size = mark.length;
  if (before.endsWith(mark) && after.startsWith(mark)) {
    return [before.slice(0, -size), selected, after.slice(size)];
  }
  if (selected.length > 2 * size && selected.startsWith(mark) && selected.endsWith(mark)) {
    return [before, selected.slice(size, -size), after];
  }
  return [before + mark, selected, mark + after];
}

/** Works on whole lines, and selects them. */
function toggleQuote([before, selected, after]: Cut): Cut {
  const from = before.lastIndexOf("\n") + 1;
  const to = `${after}\n`.indexOf("\n");
  const lines = (before.slice(from) + selected + after.slice(0, to)).split("\n");
  const isQuoted = lines.every((line) => line.startsWith(QUOTE));
  const toggled = lines.map((line) => (isQuoted ? line.slice(QUOTE.length) : QUOTE + line));
  return [before.slice(0, from), toggled.join("\n"), after.slice(to)];
}

/** Each fence gets a line of its own. */
function addFences([before, selected, after]: Cut): Cut {
  const above = before === "" || before.endsWith("\n") ? before : `${before}\n`;
  const below = after === "" || after.startsWith("\n") ? after : `\n${after}`;
  return [`${above}\`\`\`\n`, selected, `\n\`\`\`${below}`];
}

function format(cut: Cut, action: FormatAction): Cut {
  if (action === "quote") return toggleQuote(cut);
  if (action === "codeblock") return addFences(cut);
  return toggleMark(cut, WRAP[action]);
}

/** Puts markup around the selection, or takes it away where it is there already. */
export function applyFormat(
  text: string,
  start: number,
  end: number,
  action: FormatAction,
): SelectedText {
  const from = Math.max(0, Math.min(start, end));
  const to = Math.max(0, start, end);
  const cut: Cut = [text.slice(0, from), text.slice(from, to), text.slice(to)];
  const [before, selected, after] = format(cut, action);
  return {
    text: before + selected + after,
    start: before.length,
    end: before.length + selected.length,
  };
}
