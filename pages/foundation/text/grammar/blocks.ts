// Cuts a message body into paragraphs, quotes and code blocks. Every text parses.
import type { EmojiRef } from "../../../../bridge/records/Message";
import { nameMask } from "../../emoji/custom/inText";
import { type FormattedNode, hideSpoilers, parseInline } from "./inline";

export type FormattedBlock =
  { t: "p" | "quote"; c: FormattedNode[] } | { t: "codeblock"; lang: string | null; code: string };

/** What lies beyond this many UTF-16 units is left out. */
export const PARSE_MAX = 8000;

const ANY_MARKUP = /[*_~`|>]|https?:\/\//;
const ONE_LINE_CODE = /^```([^`]+)```\s*$/;
const FENCE = /^```([\w+#.-]{0,20})\s*$/;
const CLOSING_FENCE = /^```\s*$/;
const QUOTE_LINE = /^>(?: .*)?$/;

/** When it says no, the body needs no parsing and is shown as it is. */
export const mightBeFormatted = (body: string) => ANY_MARKUP.test(body);

/** A block whose lines are still being gathered. It begins at the line `from` of its body. */
type Draft = { from: number; lines: string[] } & (
  | { t: "p" | "quote" }
  | { t: "codeblock"; lang: string | null }
);

function gather(lines: string[]): Draft[] {
  const drafts: Draft[] = [];
  let fenced: string[] | null = null;

  for (const [from, line] of lines.entries()) {
    if (fenced) {
      if (CLOSING_FENCE.test(line)) fenced = null;
      else fenced.push(line);
      continue;
    }

    const code = ONE_LINE_CODE.exec(line)?.[1];
    const tag = FENCE.exec(line)?.[1];
    if (code !== undefined) {
      drafts.push({ from, t: "codeblock", lang: null, lines: [code] });
    } else if (tag !== undefined) {
      fenced = [];
      drafts.push({ from, t: "codeblock", lang: tag.toLowerCase() || null, lines: fenced });
    } else {
      const t = QUOTE_LINE.test(line) ? "quote" : "p";
      const text = t === "quote" ? line.slice("> ".length) : line;
      const last = drafts.at(-1);
      if (last?.t === t) last.lines.push(text);
      else drafts.push({ from, t, lines: [text] });
    }
  }
  return drafts;
}

export function parseFormatted(body: string, emojis?: readonly EmojiRef[]): FormattedBlock[] {
  const masked = nameMask(emojis);
  return gather(body.slice(0, PARSE_MAX).split("\n")).map((draft) => {
    const text = draft.lines.join("\n");
    return draft.t === "codeblock"
      ? { t: draft.t, lang: draft.lang, code: text }
      : { t: draft.t, c: parseInline(text, masked(text)) };
  });
}

/** The body as it was typed, but for its spoilers. */
export function withoutSpoilers(body: string, emojis?: readonly EmojiRef[]): string {
  if (!body.includes("||")) return body;
  const masked = nameMask(emojis);
  const lines = body.split("\n");
  return gather(lines)
    .map(({ t, from }, at, drafts) => {
      const typed = lines.slice(from, drafts[at + 1]?.from).join("\n");
      return t === "codeblock" ? typed : hideSpoilers(typed, masked(typed));
    })
    .join("\n");
}
