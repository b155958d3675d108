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

/** Marks are looked for in `masked`: the same text, with other signs for those that are none. */
export function parseInline(text: string, masked = text, depth = 0): FormattedNode[] {
  const nodes: FormattedNode[] = [];
  const trails: Trails = new Map();
  let plain = "";

  for (let at = 0; at < text.length; ) {
    const ch = text.charAt(at);
    let found: Found = null;
    if (ch === "\\" && ESCAPABLE.has(text.charAt(at + 1))) at++;
    else if (ch === "`") found = codeAt(text, at);
    else if (ch === "h") found = linkAt(text, at);
    else if (depth < DEPTH_MAX && MARK_STARTS.has(ch))
      found = markedAt(text, masked, at, depth, trails);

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
