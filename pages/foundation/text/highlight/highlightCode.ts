// Cuts code into coloured tokens, in one pass. Their texts always join to the code they came from.
import { pushIniLine, pushYamlKey } from "./configuration";
import { highlightHtml } from "./highlightHtml";
import { COMMENT, type CodeLanguage, KW, LIT } from "./languages";
import type { CodeToken, Push, TokenKind } from "./tokens";

/** Longer code is not coloured. */
export const HIGHLIGHT_MAX = 20_000;

const LINE = /[^\n]*/y;

/** One that is never closed ends with its line. */
const STRING = /(["'])(?:\\.?|(?!\1)[^\\\n])*\1?/sy;
const LONG_STRING: Partial<Record<CodeLanguage, RegExp>> = {
  lua: /\[\[.*?(?:\]\]|$)/sy,
  js: /`(?:\\.?|[^\\`])*`?/sy,
};
const NUMBER = /(?<![\w$])(?:0x[\da-fA-F]+|\d[\d_]*(?:\.\d+)?(?:[eE][+-]?\d+)?)/y;
const VARIABLE = /\$[\w@#?*!-]+/y;
const WORD = /[A-Za-z_$][\w$]*/y;
const PUNCTUATION = "{}()[];,.=<>+-*/%!&|^~?:";

const COLON = /\s*:/y;
/** "color: red" has one, "a:hover {" has not. */
const PROPERTY_COLON = /\s*:(?!\s*[a-z-]+\s*\{)/y;

/** What a sticky pattern matches at this very place; empty when it does not. */
function read(pattern: RegExp | undefined, code: string, at: number): string {
  if (!pattern) return "";
  pattern.lastIndex = at;
  return pattern.exec(code)?.[0] ?? "";
}

function shellVariable(code: string, at: number): string {
  if (!code.startsWith("${", at)) return read(VARIABLE, code, at);
  return code.slice(at, code.indexOf("}", at) + 1);
}

function kindOfWord(word: string, code: string, end: number, lang: CodeLanguage): TokenKind {
  const spelling = lang === "sql" ? word.toLowerCase() : word;
  if (LIT[lang]?.has(spelling)) return "lit";
  if (KW[lang]?.has(spelling)) return "kw";
  if (code[end] === "(") return "fn";
  return lang === "css" && read(PROPERTY_COLON, code, end) ? "key" : "plain";
}

/** Never empty. */
function tokenAt(code: string, at: number, lang: CodeLanguage): CodeToken {
  const comment = read(COMMENT[lang], code, at);
  if (comment) return { k: "com", text: comment };

  const string = read(LONG_STRING[lang], code, at) || read(STRING, code, at);
  if (string) {
    const isKey = lang === "json" && read(COLON, code, at + string.length);
    return { k: isKey ? "key" : "str", text: string };
  }

  const number = read(NUMBER, code, at);
  if (number) return { k: "num", text: number };

  const variable = lang === "sh" && shellVariable(code, at);
  if (variable) return { k: "key", text: variable };

  const word = read(WORD, code, at);
  if (word) return { k: kindOfWord(word, code, at + word.length, lang), text: word };

  const ch = code.charAt(at);
  return { k: PUNCTUATION.includes(ch) ? "punc" : "plain", text: ch };
}

/** These get the first go at each line. */
const LINE_READERS: Partial<Record<CodeLanguage, (line: string, push: Push) => void>> = {
  ini: pushIniLine,
  yaml: pushYamlKey,
};

export function highlightCode(code: string, lang: CodeLanguage | null): CodeToken[] {
  if (!lang || code.length > HIGHLIGHT_MAX) return [{ k: "plain", text: code }];
  if (lang === "html") return highlightHtml(code);

  const tokens: CodeToken[] = [];
  let at = 0;
  const push: Push = (k, text) => {
    const last = tokens.at(-1);
    if (last?.k === k) last.text += text;
    else if (text) tokens.push({ k, text });
    at += text.length;
  };

  while (at < code.length) {
    if (at === 0 || code[at - 1] === "\n") LINE_READERS[lang]?.(read(LINE, code, at), push);
    if (at === code.length) break;
    const { k, text } = tokenAt(code, at, lang);
    push(k, text);
  }
  return tokens;
}
