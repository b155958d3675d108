// The marks that stand around a run of text, and where such a run ends.

export interface Marker {
  /** Opens the run and closes it. */
  mark: string;
  kind: "spoiler" | "b" | "s" | "i";
}

/** In the order in which they are tried. */
export const MARKERS: readonly Marker[] = [
  { mark: "||", kind: "spoiler" },
  { mark: "**", kind: "b" },
  { mark: "~~", kind: "s" },
  { mark: "*", kind: "i" },
  { mark: "_", kind: "i" },
];

const WORD_CHAR = /[\p{L}\p{N}]/u;
const SPACE = /\s/;

export const isWordChar = (ch: string) => WORD_CHAR.test(ch);

export function opensAt(text: string, at: number, { mark }: Marker): boolean {
  if (!text.startsWith(mark, at)) return false;
  const next = text.charAt(at + mark.length);
  // A lone "*" or "_" opens nothing before its twin.
  if (next === "" || next === mark || SPACE.test(next)) return false;
  return mark !== "_" || !isWordChar(text.charAt(at - 1));
}

/**
 * Where the closer starts, or -1. Other clients search by the same rule, quirks included.
 *
 * What a search does next depends only on where it stands, so one that meets the trail of a failed
 * one fails too. A caller that searches one text for one marker many times, and never goes back
 * into a run that was found, passes the same `trail` each time: then no place is visited twice.
 */
export function findClose(
  text: string,
  from: number,
  { mark }: Marker,
  trail: Uint8Array = new Uint8Array(text.length),
): number {
  for (let at = from; at < text.length && !trail[at]; at++) {
    trail[at] = 1;
    const ch = text[at];
    if (ch === "\\") at++;
    else if (ch === "`") at = Math.max(at, text.indexOf("`", at + 1));
    else if (ch === mark[0] && text.startsWith(mark, at) && !SPACE.test(text.charAt(at - 1))) {
      // Of three asterisks, the first belongs to what is inside the bold run.
      if (mark === "**" && text[at + 2] === "*") return at + 1;
      if (mark === "_" && isWordChar(text.charAt(at + 1))) continue;

      const opensBold = mark === "*" && text[at + 1] === "*" && text[at + 2] !== "*";
      const boldEnd = opensBold ? text.indexOf("**", at + 2) : -1;
      if (boldEnd < 0) return at;
      at = boldEnd + 1;
    }
  }
  return -1;
}
