// Cuts a paragraph or a quote into its pieces, in time that grows in step with its length.
import { urlAt } from "./links";
import { findClose, MARKERS, type Marker, opensAt } from "./marks";

export type FormattedNode =
  | { t: "text"; text: string }
  | { t: "code"; text: string }
  | { t: "link"; url: string }
  | { t: Marker["kind"]; c: FormattedNode[] };

/** A piece, and the place after its last character. */
type Found = { node: FormattedNode; end: number } | null;

/** What the searches for closers have seen of one text: see `findClose`. */
type Trails = Map<Marker, Uint8Array>;

const DEPTH_MAX = 4;

/** What stands for a spoiler where it can't be opened. */
export const SPOILER = "Spoiler";

const ESCAPABLE = new Set("*_~`|\\>");
const MARK_STARTS = new Set(MARKERS.map(({ mark }) => mark.charAt(0)));

function codeAt(text: string, at: number): Found {
  const delimiter = text[at + 1] === "`" ? "``" : "`";
  const from = at + delimiter.length;
  const close = text.indexOf(delimiter, from);
  const code = close < 0 ? "" : text.slice(from, close);
  if (code.trim() === "" || code.includes("\n")) return null;
  return {
    node: { t: "code", text: delimiter === "``" ? code.trim() : code },
    end: close + delimiter.length,
  };
}

function linkAt(text: string, at: number): Found {
  const url = urlAt(text, at);
  return url ? { node: { t: "link", url }, end: at + url.length } : null;
}

function markedAt(text: string, masked: string, at: number, depth: number, trails: Trails): Found {
  for (const marker of MARKERS) {
    if (!opensAt(masked, at, marker)) continue;
    const trail = trails.get(marker) ?? new Uint8Array(text.length);
    trails.set(marker, trail);

    const from = at + marker.mark.length;
    const close = findClose(masked, from, marker, trail);
    if (close <= from) continue;
    const inside = parseInline(text.slice(from, close), masked.slice(from, close), depth + 1);
    return { node: { t: marker.kind, c: inside }, end: close + marker.mark.length };
  }
  return null;
}

const isEscape = (text: string, at: number) =>
  text[at] === "\\" && ESCAPABLE.has(text.charAt(at + 1));

/** What begins there, unless that is mere text. */
function pieceAt(text: string, masked: string, at: number, depth: number, trails: Trails): Found {
  const ch = text.charAt(at);
  if (ch === "`") return codeAt(text, at);
  if (ch === "h") return linkAt(text, at);
  const mayBeMarked = depth < DEPTH_MAX && MARK_STARTS.has(ch);
  return mayBeMarked ? markedAt(text, masked, at, depth, trails) : null;
}

/** Marks are looked for in `masked`: the same text, with other signs for those that are none. */
export function parseInline(text: string, masked = text, depth = 0): FormattedNode[] {
  const nodes: FormattedNode[] = [];
  const trails: Trails = new Map();
  let plain = "";

  for (let at = 0; at < text.length; ) {
    const escapes = isEscape(text, at);
    if (escapes) at++;
    const found = escapes ? null : pieceAt(text, masked, at, depth, trails);
    if (found) {
      if (plain) nodes.push({ t: "text", text: plain });
      nodes.push(found.node);
      plain = "";
      at = found.end;
    } else {
      plain += text.charAt(at++);
    }
  }

  if (plain) nodes.push({ t: "text", text: plain });
  return nodes;
}

/** The same text as it was typed, with a word in the place of each spoiler. */
export function hideSpoilers(text: string, masked = text, depth = 0): string {
  const trails: Trails = new Map();
  let typed = "";

  for (let at = 0; at < text.length; ) {
    const escapes = isEscape(text, at);
    const found = escapes ? null : pieceAt(text, masked, at, depth, trails);
    const end = found?.end ?? at + (escapes ? 2 : 1);
    if (found?.node.t === "spoiler") {
      typed += SPOILER;
    } else if (found && "c" in found.node) {
      const size = found.node.t === "i" ? 1 : 2;
      const inside = [at + size, end - size] as const;
      typed += text.slice(at, inside[0]);
      typed += hideSpoilers(text.slice(...inside), masked.slice(...inside), depth + 1);
      typed += text.slice(inside[1], end);
    } else {
      typed += text.slice(at, end);
    }
    at = end;
  }
  return typed;
}
