import { escapeRegExp } from "../basics/search";

const BEFORE_MAX = 50;
const AFTER_MAX = 90;
const UNMATCHED_MAX = 140;

interface Snippet {
  before: string;
  match: string;
  after: string;
}

/** A cut may have gone through an emoji. */
const withoutHalves = (piece: string) => piece.replace(/^\p{Surrogate}|\p{Surrogate}$/gu, "");

/** The words around the first place where a message has what was searched for. */
export function snippet(body: string, query: string): Snippet {
  const text = body.replace(/\s+/g, " ");
  // Not by comparing in lower case, where some letters grow longer: the places would be off.
  const found = new RegExp(escapeRegExp(query.trim()), "iu").exec(text);
  if (!found) return { before: withoutHalves(text.slice(0, UNMATCHED_MAX)), match: "", after: "" };

  const [match] = found;
  const matchEnd = found.index + match.length;
  const start = Math.max(0, found.index - BEFORE_MAX);
  const end = matchEnd + AFTER_MAX;
  return {
    before: `${start > 0 ? "…" : ""}${withoutHalves(text.slice(start, found.index))}`,
    match,
    after: `${withoutHalves(text.slice(matchEnd, end))}${end < text.length ? "…" : ""}`,
  };
}
